import { call, put } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { onLatest } from '@/core/workflow'
import { DeviceBindingService } from './deviceBindingService'
import { deviceBindingPersonalInfoVerification } from './deviceBindingSlice'

export function* deviceBindingSaga() {
  yield* onLatest(deviceBindingPersonalInfoVerification, deviceBindingPersonalInfoVerificationSaga)
}

function* deviceBindingPersonalInfoVerificationSaga({
  payload,
}: ReturnType<typeof deviceBindingPersonalInfoVerification>) {
  yield* put(changeLoading(true))
  const reply = yield* call(() => DeviceBindingService.unbind(payload).catch(() => undefined))
  // Whoever waits goes on with a login, which has an overlay of its own.
  yield* put(changeLoading(false))
  const isGood = payload.nonce ? Number(reply?.status?.status) === 200 : !!reply?.data?.nonce
  if (isGood) payload.whenSuccess(reply?.data ?? undefined)
  else payload.whenFailed()
}
