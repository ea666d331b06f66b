import { showFailure } from '@/core/callGateway'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import * as branch from '@/offer/branch/loanConfirmationSlice'
import * as online from '@/offer/online/stlSlice'
import { getAgreementByLoanType } from './agreementFiles'

function getBorrower(isSTL: boolean) {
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

const getAccountNo = (isSTL: boolean) =>
  (isSTL ? online.loanConfirmationDetailSelector : branch.loanConfirmationDetailSelector)(store.getState()).loanACno

/** Returns the lender's answer to the signature. Each signature has a new object. */
const getSignature = (isSTL: boolean) => {
  const { stl, loanConfirmation } = store.getState()
  return isSTL ? stl.stlConfirmation : loanConfirmation.confirmation
}

/**
 * Downloads the agreement of the open loan, stores it, and resolves to the PDF in base64. `isSTL` is true for a loan
 * that was applied for online, false for a branch loan. Resolves to undefined if:
 *
 * - The download fails. A message then opens, but with `silent` only if the phone is offline.
 * - The loan was signed during the download, or is no longer open.
 * - The loan's details aren't in the store yet.
 */
export async function fetchAgreementFile(isSTL: boolean, { silent = false } = {}) {
  const loanAccountNo = getAccountNo(isSTL)
  if (!loanAccountNo) return
  const signature = getSignature(isSTL)
  const answer = await getAgreementByLoanType({ isSTL, silent, loanAccountNo, ...getBorrower(isSTL) })
  // Another borrower may have opened their loan meanwhile.
  if (getAccountNo(isSTL) !== loanAccountNo) return
  // The borrower may have signed the loan meanwhile. This copy lacks the signature.
  if (getSignature(isSTL) !== signature) return
  if (answer.outcome !== 'good') {
    if (!silent) showFailure(answer)
    return
  }
  // Keeps a file that another request has stored meanwhile, because the borrower may be reading it.
  const { loanAgreementFile = answer.data } = (isSTL ? online : branch).agreementSelector(store.getState())
  const kept = { loanAgreementFile }
  store.dispatch(isSTL ? online.updateAgreement(kept) : branch.updateConfirmationAgreement(kept))
  return loanAgreementFile
}
