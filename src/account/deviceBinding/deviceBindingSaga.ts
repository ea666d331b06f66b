import { callGateway } from '@/core/callGateway'
import { onLatest } from '@/core/sagaWatchers'
import { DeviceBindingService } from './deviceBindingService'
import { deviceBindingPersonalInfoVerification } from './deviceBindingSlice'

/**
 * Handles the redux action that releases an account from the device that it is bound to. Without a `nonce`, the
 * action only checks the customer's identity. With the `nonce` that a one-time password has confirmed, the action
 * releases the account.
 */
export function* deviceBindingSaga() {
  yield* onLatest(deviceBindingPersonalInfoVerification, deviceBindingPersonalInfoVerificationSaga)
}

function* deviceBindingPersonalInfoVerificationSaga({
  payload,
}: ReturnType<typeof deviceBindingPersonalInfoVerification>) {
  const answer = yield* callGateway(() => DeviceBindingService.unbind(payload))
  if (answer.outcome === 'good') payload.whenSuccess(answer.data)
  else payload.whenFailed(answer)
}
