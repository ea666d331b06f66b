import { showFailure } from '@/core/callGateway'
import { isRejectedByLender } from '@/core/gateway/answers'
import { closeScreen } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { requestOtpForNonce } from '@/shared/otp/requestOtpForNonce'
import { passkeyRegisterPiRequest, passkeyRegisterRequest } from './passkeySlice'
import { passkeyInfoMismatchPopup, passkeySkipBindingPopup } from './popUps'

/**
 * Creates a passkey for the logged-in customer. Call it on the screen `PasskeyBindingPersonalInfo`. First the lender
 * checks the customer's identity, and a screen asks for a one-time password. Returns at once. A toast or an alert shows
 * the result.
 * `custId` is the identity card number, and `dob` the date of birth as YYYY-MM-DD. `progresses` are the steps in the
 * progress bar of the screen for the one-time password.
 */
export const bindPasskey = (identity: { custId: string; dob: string }, progresses: FlowSteps) =>
  store.dispatch(
    passkeyRegisterPiRequest({
      ...identity,
      whenSuccess: ({ nonce }) =>
        requestOtpForNonce(ROUTES.PasskeyBindingPersonalInfo, nonce, {
          usage: 'PASSKEY_REGISTRATION',
          mask: true,
          progresses,
          onPressRightBtn: passkeySkipBindingPopup,
          whenOtpVerified: createPasskey,
        }),
      whenFailed: answer => showFailure(answer, {}, isRejectedByLender(answer) ? passkeyInfoMismatchPopup : undefined),
    }),
  )

function createPasskey({ nonce = '' }: { nonce?: string }) {
  const end = () => closeScreen(ROUTES.GenericOtp)
  store.dispatch(passkeyRegisterRequest({ nonce, whenSuccess: end, whenFailed: end }))
}
