import { replaceFormWithResult } from '@/core/navigation'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import type { STL_APPLICATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { createOfferOutcomeCheck } from '@/offer/online/createOfferOutcomeCheck'
import {
  getLoanOfferConfirmation,
  getLoanOfferResult,
  loanOfferResultSelector,
  stlApplicationSelector,
  updateStlApplication,
} from '@/offer/online/stlSlice'
import type { StlApplication } from '@/offer/online/types'
import { OTHER_BANK_CODE } from '@/shared/bank/BankDropDownSheet'
import { APPLICATION_KEY_FIELDS } from '@/shared/loanStatus/openLoan'

/**
 * Stores the customer's bank account and sends it to the lender. Then replaces the form by the next screen:
 *
 * - `AccountConfirmed` if the lender knows that the account is the customer's.
 * - `UploadBankDocs` if not. That screen requests a proof.
 *
 * If the request fails, a message opens above the form. The button that leads here needs the prop `commits`.
 */
export function checkBankAccount(account: FormValues[typeof STL_APPLICATION_FORM]) {
  const state = store.getState()
  const application = stlApplicationSelector(state)
  const { bankAcctHolder, customerId = application.customerId } = loanOfferResultSelector(state)
  const { bankCode, bankAccount, otherBankName, repaymentMethod } = account
  const bankName = otherBankName ? OTHER_BANK_CODE : account.bankName
  const payment = { bankName, bankCode, bankAccount, otherBankName, repaymentMethod }
  const detail: StlApplication = {
    ...application,
    ...payment,
    isAppCompleted: false,
    bankAccountHolder: bankAcctHolder,
    customerId,
  }
  // Stored before the request, because a proof is later sent with these details.
  store.dispatch(updateStlApplication(detail))

  function proceed(isKnown?: boolean) {
    // `application` may have the account of an earlier attempt, which the customer has corrected.
    if (isKnown) requestLoan({ ...application, ...payment })
    replaceFormWithResult(ROUTES.BankAccountInfo, isKnown ? ROUTES.AccountConfirmed : ROUTES.UploadBankDocs)
  }
  const restoreCustomerId = () => store.dispatch(updateStlApplication({ customerId: application.customerId }))
  store.dispatch(
    getLoanOfferResult({
      detail,
      isCheckSTL: true,
      // If the offer no longer waits for a reply, the lender has accepted the account.
      checkOutcome: createOfferOutcomeCheck({ onReceived: () => proceed(true), onNotReceived: restoreCustomerId }),
      successCallback: ({ bankAcctFlag }) => proceed(bankAcctFlag),
      failureCallback: restoreCustomerId,
    }),
  )
}

/** Stores the loan with the key that opened it, and requests the details that `LoanSummary` shows. */
function requestLoan(application: StlApplication) {
  store.dispatch(updateStlApplication(application))
  const model = pick(application, [
    ...APPLICATION_KEY_FIELDS,
    'loanAccountNo',
    'token',
    'requestType',
    'mobile',
    'customerId',
    'dob',
  ])
  store.dispatch(getLoanOfferConfirmation({ model }))
}
