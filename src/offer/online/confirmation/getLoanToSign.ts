import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { loanConfirmationDetailSelector, stlApplicationSelector } from '@/offer/online/stlSlice'
import { CONFIRMED_FIELDS } from '@/offer/signing/loanConfirmationDetail'

/**
 * Returns the data with which the open online loan is signed. These are the figures that the borrower has read, the
 * borrower's details, and the proof of their identity.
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
