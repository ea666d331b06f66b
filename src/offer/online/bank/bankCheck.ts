import { replaceFormWithResult } from '@/core/navigation'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import type { STL_APPLICATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { lookAtOffer } from '@/offer/online/lookAtOffer'
import {
  getLoanOfferConfirmation,
  getLoanOfferResult,
  loanOfferResultSelector,
  stlApplicationSelector,
  updateStlApplication,
} from '@/offer/online/stlSlice'
import type { StlApplication } from '@/offer/online/types'
import { OTHER_BANK } from '@/shared/bank/BankDropDownSheet'
import { KEY } from '@/shared/loanStatus/openLoan'

/** Asks the lender whether the account is known to be the customer's. If not, a proof is needed. */
export function checkBankAccount(account: FormValues[typeof STL_APPLICATION_FORM]) {
  const state = store.getState()
  const application = stlApplicationSelector(state)
  const { bankAcctHolder, customerId = application.customerId } = loanOfferResultSelector(state)
  const { bankCode, bankAccount, otherBankName, repaymentMethod } = account
  const bankName = otherBankName ? OTHER_BANK : account.bankName
  const payment = { bankName, bankCode, bankAccount, otherBankName, repaymentMethod }
  const detail: StlApplication = {
    ...application,
    ...payment,
    isAppCompleted: false,
    bankAccountHolder: bankAcctHolder,
    customerId,
  }
  // A proof, when one is needed, is sent with these details.
  store.dispatch(updateStlApplication(detail))

  function goOn(isKnown?: boolean) {
    // `application` may still hold an account that the customer has corrected.
    if (isKnown) fetchLoan({ ...application, ...payment })
    replaceFormWithResult(ROUTES.BankAccountInfo, isKnown ? ROUTES.AccountConfirmed : ROUTES.UploadBankDocs)
  }
  const takeBack = () => store.dispatch(updateStlApplication({ customerId: application.customerId }))
  store.dispatch(
    getLoanOfferResult({
      detail,
      isCheckSTL: true,
      // An offer that waits no longer has found its account.
      look: lookAtOffer({ onReceived: () => goOn(true), onMissing: takeBack }),
      successCallback: ({ bankAcctFlag }) => goOn(bankAcctFlag),
      failureCallback: takeBack,
    }),
  )
}

/** Fetches the loan that `LoanSummary` shows, with what has opened the application. */
function fetchLoan(application: StlApplication) {
  store.dispatch(updateStlApplication(application))
  const model = pick(application, [...KEY, 'loanAccountNo', 'token', 'requestType', 'mobile', 'customerId', 'dob'])
  store.dispatch(getLoanOfferConfirmation({ model }))
}
