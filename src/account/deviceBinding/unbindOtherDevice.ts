import type { LoginPayload } from '@/account/types'
import { zolvaLogin } from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { isRejectedByLender } from '@/core/gateway/answers'
import { closeScreen, type RouteParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { requestOtpForNonce } from '@/shared/otp/requestOtpForNonce'
import { deviceBindingPersonalInfoVerification } from './deviceBindingSlice'
import { deviceBindingInfoMismatchPopup, serverErrorPopup } from './popUps'

/** `custId` is the identity card number. `dob` is the date of birth as YYYY-MM-DD. */
type Identity = { custId: string; dob: string }
type OtpScreenParams = Pick<RouteParams['GenericOtp'], 'progresses' | 'onPressRightBtn'>

/**
 * Releases the account from the other device that it is bound to. Then repeats the refused `login`, if there is
 * one, on this device.
 * Call it on the screen `DeviceBindingUnbind`. First the lender checks the customer's identity, and a screen asks for a
 * one-time password. `otpScreenParams` are parameters of that screen.
 * Returns at once. If a step fails, an alert says so.
 */
export function unbindOtherDevice(
  login: LoginPayload | undefined,
  identity: Identity,
  otpScreenParams: OtpScreenParams,
) {
  const account = { username: login?.username, passkey: login?.passkey, ...identity }
  store.dispatch(
    deviceBindingPersonalInfoVerification({
      ...account,
      nonce: '',
      whenSuccess: ({ nonce = '' } = {}) =>
        requestOtpForNonce(ROUTES.DeviceBindingUnbind, nonce, {
          ...otpScreenParams,
          usage: 'DEVICE_UNBINDING',
          mask: true,
          whenOtpVerified: finish,
        }),
      whenFailed: answer =>
        showFailure(answer, {}, isRejectedByLender(answer) ? deviceBindingInfoMismatchPopup : undefined),
    }),
  )

  function finish({ nonce = '' }: { nonce?: string }) {
    store.dispatch(
      deviceBindingPersonalInfoVerification({
        ...account,
        nonce,
        whenSuccess(answer) {
          closeScreen(ROUTES.GenericOtp)
          // If the lender asks for another one-time password, the account is still bound.
          if (answer?.nonce) serverErrorPopup()
          else if (login) store.dispatch(zolvaLogin(login))
        },
        whenFailed() {
          closeScreen(ROUTES.GenericOtp)
          serverErrorPopup()
        },
      }),
    )
  }
}
