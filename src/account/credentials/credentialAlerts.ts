import { callCs } from '@/account/callCs'
import { resetOtp } from '@/account/otp/otpSlice'
import { getUrlByLang } from '@/core/helpers/links'
import { goBack, navigate, type PopUpParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n, type TextKey } from '@/i18n/translator'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'

type Alert = { header?: TextKey; message: TextKey; button?: TextKey } & Pick<
  PopUpParams,
  'primaryBtnOnClick' | 'secondaryBtnTitle' | 'secondaryBtnOnClick'
>

export const showAlert = ({ header, message, button, ...rest }: Alert) =>
  navigate(ROUTES.AlertPopUp, {
    header: header && i18n.t(header),
    message: i18n.t(message),
    primaryBtnTitle: button && i18n.t(button),
    ...rest,
  })

const hotlineButton = () => ({
  secondaryBtnTitle: i18n.t('zolva:call_hotline'),
  secondaryBtnOnClick: () => callCs(goBack),
})

/** Where people apply who have no Zolva loan yet. */
export const applyForZolva = () => navigate(ROUTES.WebView, { url: getUrlByLang(i18n.language, 'loanservice') })

export const showTryLaterAlert = () => showAlert({ header: 'common:TRY_LATER_TITLE', message: 'common:TRY_LATER' })

export const showInvalidInformation = (more?: Partial<Alert>) =>
  showAlert({
    header: 'zolva:info_invalid',
    message: 'zolva:verify_registration_invalid',
    button: 'zolva:ok_got_it',
    ...more,
  })
export const showInvalidInformationWithHotline = () => showInvalidInformation(hotlineButton())

/** Why the lender does not recognise somebody, in its words. */
const REFUSALS: Record<string, () => void> = {
  INVALID_LOAN_CODE: () =>
    showAlert({
      header: 'zolva:acc_no_inappl',
      message: 'zolva:acc_no_inappl_message',
      button: 'zolva:apply_now',
      primaryBtnOnClick() {
        goBack()
        applyForZolva()
      },
      secondaryBtnTitle: i18n.t('zolva:ok_got_it'),
      secondaryBtnOnClick: goBack,
    }),
  SIGN_UP_ERROR: () => showInvalidInformation(),
  LN_ACCT_ALREADY_REGISTERED: () =>
    showAlert({
      header: 'zolva:already_registered',
      message: 'zolva:already_registered_message',
      button: 'zolva:ok_got_it',
      ...hotlineButton(),
    }),
  CONTACT_CS_FOR_DISABLED_LOAN: () => showAlert({ message: 'common:DATA_ERROR' }),
}

export const showRefusal = (error = '') => (REFUSALS[error] ?? showTryLaterAlert)()

/** What was proved by a one-time password has expired. The flow begins anew with this form. */
export const showExpired = (form: 'ZolvaRegistration' | 'ForgotPassword') =>
  showTimeoutDialog({
    onConfirm() {
      store.dispatch(resetOtp())
      navigate(form)
    },
  })
