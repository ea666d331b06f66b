import { askForCode } from '@/shared/otp/askForCode'
import { changeLoading2 } from '@/core/appSlice'
import { closeScreen, goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { passkeyRegisterPiRequest, passkeyRegisterRequest } from './passkeySlice'
import { passkeyInfoMismatchPopup, whenClosePasskeyBindingPersonalInfo } from './popUps'

/** Once the lender knows its customer, by card and by code, the phone makes a passkey for the account. */
export function bindPasskey(owner: { custId: string; dob: string }, progresses: FlowSteps) {
  const hold = (isHeld: boolean) => store.dispatch(changeLoading2(isHeld))

  hold(true)
  store.dispatch(
    passkeyRegisterPiRequest({
      ...owner,
      whenSuccess: ({ nonce }) =>
        askForCode(nonce, {
          usage: 'PASSKEY_REGISTRATION',
          mask: true,
          progresses,
          onPressRightBtn: () => whenClosePasskeyBindingPersonalInfo({ navigate, goBack }),
          whenOtpVerified: createPasskey,
        }),
      whenFailed() {
        hold(false)
        passkeyInfoMismatchPopup(navigate, { primaryClicked: goBack })
      },
    }),
  )

  function createPasskey({ nonce = '' }: { nonce?: string }) {
    const end = () => {
      hold(false)
      closeScreen(ROUTES.GenericOtp)
    }
    hold(true)
    store.dispatch(passkeyRegisterRequest({ nonce, whenSuccess: end, whenFailed: end }))
  }
}
