import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { loanConfirmationDetailSelector, stlApplicationSelector } from '@/offer/online/stlSlice'
import { CONFIRMED_FIELDS } from '@/offer/signing/loanConfirmationDetail'

/**
 * Returns the data for signing the open online loan: its figures as the borrower has read them, the borrower, and the
 * proof of their identity.
 */
export function getLoanToSign() {
  const state = store.getState()
  const loan = loanConfirmationDetailSelector(state)
  const { loanACno = '', borrowerHKID = '', dob = '' } = loan
  return {
    loanAccountNo: loanACno,
    customerId: borrowerHKID,
    dob,
    ...pick(loan, ['referenceNumber', ...CONFIRMED_FIELDS]),
    ...pick(stlApplicationSelector(state), ['nonce', 'token', 'nonceCreateDate', 'requestType', 'mobile']),
  }
}
