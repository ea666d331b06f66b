import dayjs from 'dayjs'
import { call, put, select } from 'typed-redux-saga'
import { jwtSelector, zolvaLogin } from '@/account/zolvaSlice'
import { changeLoading } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import type { ApiResponse } from '@/core/gateway/types'
import { onLatest } from '@/core/workflow'
import { passkeys } from '@/platform/passkeys'
import { storage } from '@/platform/storage'
import { getPasskeyBindingPromptedAt, setPasskeyBindingPromptedAt } from './passkeyReminder'
import { PasskeyService } from './passkeyService'
import {
  PASSKEY_REMINDER_DAYS,
  PASSKEY_STORAGE_KEY,
  passkeyAssertStartRequest,
  passkeyConfigInit,
  passkeyRegisterPiRequest,
  passkeyRegisterRequest,
  passkeyRegistrationDetection,
  passkeyState,
  resetPasskey,
  setPasskeyBindingStatus,
  setPasskeyLastPrompt,
  setPasskeyLastPromptOff,
  setPasskeyRegisterDevice,
  setPasskeyRemoteConfigEnabled,
  setPasskeyUsedInDevice,
} from './passkeySlice'
import { passkeyRegisterFailPopup, passkeyRegisterSuccessPopup } from './popUps'

export function* passkeySaga() {
  yield* onLatest(passkeyRegistrationDetection, passkeyRegistrationDetectionSaga)
  yield* onLatest(passkeyRegisterRequest, passkeyRegisterRequestSaga)
  yield* onLatest(passkeyAssertStartRequest, passkeyAssertStartRequestSaga)
  yield* onLatest(passkeyRegisterPiRequest, passkeyRegisterPiRequestSaga)
  yield* onLatest(passkeyConfigInit, passkeyConfigInitSaga)
  yield* onLatest(setPasskeyLastPromptOff, setPasskeyLastPromptOffSaga)
  yield* onLatest(setPasskeyRegisterDevice, setPasskeyRegisterDeviceSaga)
  yield* onLatest(resetPasskey, resetPasskeySaga)
}

/** Whether the lender takes passkeys, and whether this device has one. */
function* passkeyConfigInitSaga({ payload }: ReturnType<typeof passkeyConfigInit>) {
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

/** The passkey signs the lender's question, and that stands for user name and password. */
function* passkeyAssertStartRequestSaga({
  payload: { nextRoute, whenFailed },
}: ReturnType<typeof passkeyAssertStartRequest>) {
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(PasskeyService.echo)
    if (Number(reply.status.status) !== 200 || !reply.data?.value) throw new Error('The lender asks nothing')
    const answer = yield* call(passkeys.get, JSON.parse(reply.data.value))
    if (!answer) throw new Error('No passkey has answered')
    yield* put(setPasskeyRegisterDevice(true))
    // It has the overlay from here on.
    yield* put(zolvaLogin({ nextRoute, passkey: JSON.stringify(answer) }))
  } catch {
    whenFailed?.()
    yield* put(changeLoading(false))
  }
}

/** Whether the customer has a passkey, and whether it is time to offer one. */
function* passkeyRegistrationDetectionSaga({
  payload: { whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegistrationDetection>) {
  const result = { bound: false, prompt: false }
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(PasskeyService.registerDetect, yield* select(jwtSelector))
    result.bound = ['true', '1'].includes(String(reply))
    yield* put(setPasskeyBindingStatus({ status: result.bound ? 'bound' : 'unbound' }))
    yield* put(setPasskeyRegisterDevice(result.bound))
    if (result.bound) yield* put(setPasskeyLastPromptOff())
    else result.prompt = yield* isTimeForReminder()
    whenSuccess?.(result)
  } catch {
    whenFailed?.(result)
  } finally {
    yield* put(changeLoading(false))
  }
}

/** From then on it is asked at every login, until the customer has a passkey or puts it off. */
function* isTimeForReminder() {
  const promptedAt = yield* call(getPasskeyBindingPromptedAt)
  if (promptedAt && dayjs().diff(promptedAt, 'day') < PASSKEY_REMINDER_DAYS) {
    yield* put(setPasskeyLastPrompt({ val: promptedAt }))
    return false
  }
  yield* remindFrom(dayjs().subtract(PASSKEY_REMINDER_DAYS, 'day').valueOf())
  return true
}

function* remindFrom(val: number) {
  yield* call(setPasskeyBindingPromptedAt, val)
  yield* put(setPasskeyLastPrompt({ val }))
}

function* passkeyRegisterPiRequestSaga({
  payload: { custId, dob, whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegisterPiRequest>) {
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(PasskeyService.register, yield* select(jwtSelector), custId, dob)
    if (reply?.nonce) whenSuccess?.({ nonce: reply.nonce })
    else whenFailed?.()
  } catch {
    whenFailed?.()
  } finally {
    yield* put(changeLoading(false))
  }
}

function* passkeyRegisterRequestSaga({
  payload: { nonce, whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegisterRequest>) {
  yield* put(changeLoading(true))
  const outcome = yield* createPasskey(nonce)
  if (outcome) {
    yield* put(setPasskeyBindingStatus({ status: 'bound' }))
    yield* put(setPasskeyRegisterDevice(true))
    yield* put(setPasskeyUsedInDevice(true))
    whenSuccess?.(outcome)
    passkeyRegisterSuccessPopup()
  } else {
    yield* put(setPasskeyBindingStatus({ status: 'unbound-failed' }))
    whenFailed?.()
    passkeyRegisterFailPopup()
  }
  yield* put(changeLoading(false))
}

/** Gives nothing when the phone makes none, or the lender does not take it. */
function* createPasskey(nonce: string) {
  try {
    const token = yield* select(jwtSelector)
    const created = yield* call(passkeys.create, yield* call(PasskeyService.registerStart, token, nonce))
    const reply = created && (yield* call(PasskeyService.registerFinish, created, token))
    return isRefusal(reply) ? undefined : reply
  } catch {
    return undefined
  }
}

const isRefusal = (reply: Partial<ApiResponse> | null) => !!reply?.status && Number(reply.status.status) !== 200

function* setPasskeyLastPromptOffSaga() {
  try {
    yield* remindFrom(Date.now())
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

function* setPasskeyRegisterDeviceSaga({ payload }: ReturnType<typeof setPasskeyRegisterDevice>) {
  try {
    yield* call(storage.set, PASSKEY_STORAGE_KEY, String(payload))
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

/** The next customer on this device has nothing to do with the passkey of the last. */
function* resetPasskeySaga() {
  yield* put(setPasskeyRegisterDevice(passkeyState.registeredInDevice))
  yield* put(setPasskeyBindingStatus({ status: passkeyState.passkeyBound }))
  yield* put(setPasskeyUsedInDevice(passkeyState.usedInDevice))
  yield* put(setPasskeyLastPrompt({ val: passkeyState.prompt.lastShown }))
}
