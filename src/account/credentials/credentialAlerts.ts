import { callCs } from '@/account/callCs'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import type { Failure } from '@/core/gateway/answers'
import { getUrlByLang } from '@/core/helpers/links'
import { goBack, navigate } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { STATUS_ERRORS, RESULT_CODES } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'

const gotIt = { primaryBtnTitle: 'zolva:ok_got_it' } as const
const hotline = { secondaryBtnTitle: 'zolva:call_hotline' } as const
const callHotline = { secondaryBtnOnClick: () => callCs(goBack) }
const invalid = { header: 'zolva:info_invalid', message: 'zolva:verify_registration_invalid', ...gotIt } as const

/** Shows that the customer's information is invalid, and offers to call the hotline. */
export const showInvalidInformation = () => showAlert({ ...invalid, ...hotline }, callHotline)

/** Opens the lender's web page about loans inside the app. A visitor can apply for a Zolva loan there. */
export const openZolvaApplicationPage = () =>
  navigate(ROUTES.WebView, { url: getUrlByLang(i18n.language, 'loanservice') })

/** An alert for each reason why the lender refuses a customer's details. */
const REFUSALS = {
  [STATUS_ERRORS.INVALID_LOAN_CODE]: () =>
    showAlert(
      {
        header: 'zolva:acc_no_inappl',
        message: 'zolva:acc_no_inappl_message',
        primaryBtnTitle: 'zolva:apply_now',
        secondaryBtnTitle: 'zolva:ok_got_it',
      },
      {
        primaryBtnOnClick() {
          goBack()
          openZolvaApplicationPage()
        },
        secondaryBtnOnClick: goBack,
      },
    ),
  [STATUS_ERRORS.SIGN_UP_ERROR]: () => showAlert(invalid),
  [STATUS_ERRORS.LN_ACCT_ALREADY_REGISTERED]: () =>
    showAlert(
      { header: 'zolva:already_registered', message: 'zolva:already_registered_message', ...gotIt, ...hotline },
      callHotline,
    ),
  [STATUS_ERRORS.CONTACT_CS_FOR_DISABLED_LOAN]: () => showAlert({ message: 'common:DATA_ERROR' }),
}

/**
 * Shows an alert that says why the lender refuses a customer's details, unless a message was already shown. After too
 * many attempts, or for an unknown reason, the alert asks the customer to try again.
 */
export const showIdentityRefusal = (answer: Failure) =>
  showFailure(
    answer,
    answer.code === RESULT_CODES.RETRY_LATER ? {} : REFUSALS,
    answer.status ? showTryLaterAlert : undefined,
  )

/**
 * Shows an alert that the one-time password check has expired. When the customer confirms it, `form` opens again, and
 * they need a new one-time password.
 */
export const showOtpCheckExpired = (form: 'ZolvaRegistration' | 'ForgotPassword') =>
  showTimeoutDialog({
    onConfirm() {
      store.dispatch(resetOtp())
      navigate(form)
    },
  })
