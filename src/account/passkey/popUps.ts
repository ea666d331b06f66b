import { callCs } from '@/account/callCs'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import type { Failure } from '@/core/gateway/answers'
import { goBack } from '@/core/navigation'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { setPasskeyLastPromptOff } from './passkeySlice'

/** Shows a toast that the passkey was created. */
export const passkeyRegisterSuccessPopup = () => toast.show(i18n.t('passkey:setupSuccess'))
/** Shows a toast that the passkey couldn't be created. */
export const passkeyRegisterFailPopup = () => toast.show(i18n.t('passkey:setupFail'), { type: 'error' })

/** Shows an alert that the identity card number or the date of birth is wrong, and offers to call the hotline. */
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

/**
 * Shows an alert after a failed passkey login, unless a message was already shown. `failure` is the lender's answer, or
 * undefined if the phone gave no signature.
 */
export const showPasskeyLoginFailure = (failure?: Failure) =>
  failure
    ? showFailure(failure)
    : showAlert({ message: 'biometric:retry_later', primaryBtnTitle: 'biometric:ok_got_it' })

/**
 * Shows an alert that asks whether to go on without a passkey, and offers to call the hotline. If the customer goes on,
 * the screen below the alert closes, and the next offer comes after `PASSKEY_REMINDER_DAYS`.
 */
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
