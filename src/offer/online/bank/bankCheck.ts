import { conclude } from '@/core/navigation'
import { otpVerifyTokenSelector } from '@/core/otpSlice'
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
  validateReferenceNoSelector,
} from '@/offer/online/stlSlice'
import type { StlApplication } from '@/offer/online/types'
import { OTHER_BANK } from '@/shared/bank/BankDropDownSheet'

/** Asks the lender whether the account is known to be the customer's. If not, a proof is needed. */
export function checkBankAccount(account: FormValues[typeof STL_APPLICATION_FORM]) {
  const state = store.getState()
  const application = stlApplicationSelector(state)
  const { bankAcctHolder, customerId } = loanOfferResultSelector(state)
  const { bankCode, bankAccount, otherBankName, repaymentMethod } = account
  const bankName = otherBankName ? OTHER_BANK : account.bankName
  const payment = { bankName, bankCode, bankAccount, otherBankName, repaymentMethod }
  const detail: StlApplication = {
    ...application,
    ...payment,
    isAppCompleted: false,
    bankAccountHolder: bankAcctHolder,
    customerId,
    token: otpVerifyTokenSelector(state),
  }
  // A proof, when one is needed, is sent with these details.
  store.dispatch(updateStlApplication(detail))

  function goOn(isKnown?: boolean) {
    // `application` may still hold an account that the customer has corrected.
    if (isKnown) fetchLoan({ ...application, ...payment })
    conclude(ROUTES.BankAccountInfo, isKnown ? ROUTES.AccountConfirmed : ROUTES.UploadBankDocs)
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
function fetchLoan(before: StlApplication) {
  const state = store.getState()
  const validation = validateReferenceNoSelector(state)
  const application: StlApplication = {
    ...before,
    nonce: (state.app.isRouteFromDeepLink && validation?.nonce) || before.nonce,
    nonceCreateDate: before.nonceCreateDate ?? validation?.nonceCreateDate,
    referenceNumber: before.referenceNumber ?? validation?.referenceNumber ?? '',
  }
  store.dispatch(updateStlApplication(application))

  const { referenceNumber, loanAccountNo, nonce, nonceCreateDate, requestType, mobile, customerId, dob } = application
  const token = requestType === 'OTP' ? otpVerifyTokenSelector(state) : application.token
  const opening = { token, nonce, nonceCreateDate, requestType, mobile, customerId, dob }
  store.dispatch(getLoanOfferConfirmation({ model: { referenceNumber, loanAccountNo, ...opening } }))
}
