import { call, put } from 'typed-redux-saga'
import { onLatest } from '@/core/workflow'
import { storage } from '@/platform/storage'
import { PasskeyService } from './passkeyService'
import {
  PASSKEY_STORAGE_KEY,
  passkeyConfigInit,
  setPasskeyRegisterDevice,
  setPasskeyRemoteConfigEnabled,
} from './passkeySlice'

export function* passkeySaga() {
  yield* onLatest(passkeyConfigInit, passkeyConfigInitSaga)
}

/** Whether the lender takes passkeys, and whether this device has one. */
export function* passkeyConfigInitSaga({ payload }: ReturnType<typeof passkeyConfigInit>) {
  try {
    const reply = yield* call(PasskeyService.config)
    const isOn = !!reply.data?.some(({ key, enabled }) => key === 'ENABLE_PASSKEY' && enabled)
    yield* put(setPasskeyRemoteConfigEnabled(isOn))
    const isRegistered = (yield* call(storage.get, PASSKEY_STORAGE_KEY)) === 'true'
    if (isRegistered) yield* put(setPasskeyRegisterDevice(true))
    payload?.whenSuccess?.(reply)
  } catch {
    payload?.whenFailed?.()
  }
}
