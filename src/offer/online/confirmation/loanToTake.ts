import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { loanConfirmationDetailSelector, stlApplicationSelector } from '@/offer/online/stlSlice'
import { CONFIRMED_FIGURES } from '@/offer/signing/loanConfirmationDetail'

/**
 * Returns what a signature for the open online loan contains: the figures that the borrower has read, who they are, and
 * the proof of it.
 */
export function loanToTake() {
  const state = store.getState()
  const loan = loanConfirmationDetailSelector(state)
  const { loanACno = '', borrowerHKID = '', dob = '' } = loan
  return {
    loanAccountNo: loanACno,
    customerId: borrowerHKID,
    dob,
    ...pick(loan, ['referenceNumber', ...CONFIRMED_FIGURES]),
    ...pick(stlApplicationSelector(state), ['nonce', 'token', 'nonceCreateDate', 'requestType', 'mobile']),
  }
}
