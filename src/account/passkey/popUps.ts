import { hotlineButton } from '@/account/callCs'
import type { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { setPasskeyLastPromptOff } from './passkeySlice'

type Navigate = typeof navigate
type Answer = { primaryClicked: () => void }

export const passkeyRegisterSuccessPopup = () => toast.show(i18n.t('passkey:setupSuccess'))
export const passkeyRegisterFailPopup = () => toast.show(i18n.t('passkey:setupFail'), { type: 'error' })

export const passkeyInfoMismatchPopup = (navigate: Navigate, { primaryClicked }: Answer) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('passkey:infoNotMatch'),
    message: i18n.t('passkey:infoNotMatchDesc'),
    primaryBtnTitle: i18n.t('zolva:ok_got_it'),
    primaryBtnOnClick: primaryClicked,
    ...hotlineButton(),
    showCloseIcon: false,
  })

/** Whoever skips is asked again in a month. */
const passkeySkipBindingPopup = (navigate: Navigate, { primaryClicked }: Answer) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('passkey:skipBindingQuestion'),
    message: i18n.t('passkey:skipBindingRecommend'),
    primaryBtnTitle: i18n.t('passkey:skipAndRemind'),
    primaryBtnOnClick() {
      store.dispatch(setPasskeyLastPromptOff())
      primaryClicked()
    },
    ...hotlineButton(),
  })

type Navigation = { navigate: Navigate; goBack: () => void }

/** The cross on the introduction, and "Not Now" under it. */
export const PasskeyBindingWhenCancel = (navigate: Navigate, { goBack }: Pick<Navigation, 'goBack'>) =>
  passkeySkipBindingPopup(navigate, {
    primaryClicked() {
      goBack()
      goBack()
    },
  })

/** The cross on the steps that follow. */
export const whenClosePasskeyBindingPersonalInfo = (navigation: Navigation) =>
  PasskeyBindingWhenCancel(navigation.navigate, navigation)
