import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import type { Failure } from '@/core/gateway/answers'
import { goBack } from '@/core/navigation'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { setPasskeyLastPromptOff } from './passkeySlice'

export const passkeyRegisterSuccessPopup = () => toast.show(i18n.t('passkey:setupSuccess'))
export const passkeyRegisterFailPopup = () => toast.show(i18n.t('passkey:setupFail'), { type: 'error' })

export const passkeyInfoMismatchPopup = () =>
  showAlert(
    {
      header: 'passkey:infoNotMatch',
      message: 'passkey:infoNotMatchDesc',
      primaryBtnTitle: 'zolva:ok_got_it',
      secondaryBtnTitle: 'zolva:call_hotline',
    },
    { primaryBtnOnClick: goBack, secondaryBtnOnClick: () => callCs(), showCloseIcon: false },
  )

/** Says that the passkey login has failed. No passkey was checked yet, so the message doesn't blame it. */
export const showPasskeyLoginFailure = (failure?: Failure) =>
  failure ? showFailure(failure) : showAlert({ message: 'biometric:retry_later', primaryBtnTitle: 'biometric:ok_got_it' })

/** Asks whether to go on without a passkey. The app then offers one again after `PASSKEY_REMINDER_DAYS`. */
export const passkeySkipBindingPopup = () =>
  showAlert(
    {
      header: 'passkey:skipBindingQuestion',
      message: 'passkey:skipBindingRecommend',
      primaryBtnTitle: 'passkey:skipAndRemind',
      secondaryBtnTitle: 'zolva:call_hotline',
    },
    {
      primaryBtnOnClick() {
        store.dispatch(setPasskeyLastPromptOff())
        goBack()
        goBack()
      },
      secondaryBtnOnClick: () => callCs(),
    },
  )
