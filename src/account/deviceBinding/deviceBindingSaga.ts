import { callGateway } from '@/core/callGateway'
import { onLatest } from '@/core/sagaWatchers'
import { DeviceBindingService } from './deviceBindingService'
import { deviceBindingPersonalInfoVerification } from './deviceBindingSlice'

/**
 * Handles the redux action `deviceBindingPersonalInfoVerification`. Without a `nonce`, it checks the customer's
 * identity. With the nonce of a one-time password, it releases the account from its device.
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
