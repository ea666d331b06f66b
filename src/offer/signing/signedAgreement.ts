import { showFailure } from '@/core/callGateway'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import * as branch from '@/offer/branch/loanConfirmationSlice'
import * as online from '@/offer/online/stlSlice'
import { getAgreementByLoanType } from './agreementFiles'

function requestOf(isSTL: boolean) {
  const state = store.getState()
  if (!isSTL) {
    return pick(branch.loanApplicationSelector(state), ['customerId', 'dob', 'tempJwtToken', 'mobile', 'countryCode'])
  }
  const { customerId, dob, nonce, nonceCreateDate, requestType, mobile, referenceNumber, ...application } =
    online.stlApplicationSelector(state)
  const { netDisburseAmt } = online.loanDeductionDetailSelector(state)
  const proof = { token: application.token, nonce, nonceCreateDate, requestType }
  return { customerId, dob, mobile, referenceNumber, netDisburseAmt, ...proof }
}

const accountOf = (isSTL: boolean) =>
  (isSTL ? online.loanConfirmationDetailSelector : branch.loanConfirmationDetailSelector)(store.getState()).loanACno

/** The lender's answer to the signature, another one with each. */
const signatureOf = (isSTL: boolean) => {
  const { stl, loanConfirmation } = store.getState()
  return isSTL ? stl.stlConfirmation : loanConfirmation.confirmation
}

/** Fetches the agreement of the loan that is confirmed, in base64, and keeps it. Nothing when it can't be had. */
export async function fetchSignedAgreement(isSTL: boolean, { silent = false } = {}) {
  const loanAccountNo = accountOf(isSTL)
  if (!loanAccountNo) return
  const signature = signatureOf(isSTL)
  const answer = await getAgreementByLoanType({ isSTL, silent, loanAccountNo, ...requestOf(isSTL) })
  // Meanwhile the next borrower may hold the phone.
  if (accountOf(isSTL) !== loanAccountNo) return
  // Or the borrower has signed, and this copy is from before.
  if (signatureOf(isSTL) !== signature) return
  if (answer.outcome !== 'good') {
    if (!silent) showFailure(answer)
    return
  }
  // The borrower may have asked too, and be reading what came first.
  const { loanAgreementFile = answer.data } = (isSTL ? online : branch).agreementSelector(store.getState())
  const kept = { loanAgreementFile }
  store.dispatch(isSTL ? online.updateAgreement(kept) : branch.updateConfirmationAgreement(kept))
  return loanAgreementFile
}
