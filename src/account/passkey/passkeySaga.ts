import dayjs from 'dayjs'
import { call, put, select } from 'typed-redux-saga'
import { askAsCustomer, cancelOnSessionChange } from '@/account/askAsCustomer'
import { jwtSelector, zolvaLogin } from '@/account/zolvaSlice'
import { callGateway } from '@/core/callGateway'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { withOverlaySaga } from '@/core/overlay'
import { onLatest } from '@/core/sagaWatchers'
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
  yield* onLatest(passkeyAssertStartRequest, action => withOverlaySaga(() => passkeyAssertStartRequestSaga(action)))
  yield* onLatest(passkeyRegisterPiRequest, passkeyRegisterPiRequestSaga)
  yield* onLatest(passkeyConfigInit, passkeyConfigInitSaga)
  yield* onLatest(setPasskeyLastPromptOff, setPasskeyLastPromptOffSaga)
  yield* onLatest(setPasskeyRegisterDevice, setPasskeyRegisterDeviceSaga)
  yield* onLatest(resetPasskey, resetPasskeySaga)
}

/** Finds out whether the lender accepts passkeys and whether this device has one. */
function* passkeyConfigInitSaga({ payload }: ReturnType<typeof passkeyConfigInit>) {
  const answer = yield* callGateway(PasskeyService.config, { overlay: false })
  if (answer.outcome !== 'good') return payload?.whenFailed?.()
  const isOn = answer.data.some(({ key, enabled }) => key === 'ENABLE_PASSKEY' && enabled)
  yield* put(setPasskeyRemoteConfigEnabled(isOn))
  const stored = yield* call(() => storage.get(PASSKEY_STORAGE_KEY).catch(() => null))
  if (stored === 'true') yield* put(setPasskeyRegisterDevice(true))
  payload?.whenSuccess?.(answer.data)
}

/** Logs in with a passkey: it signs the lender's challenge. That replaces user name and password. */
function* passkeyAssertStartRequestSaga({
  payload: { nextRoute, whenFailed },
}: ReturnType<typeof passkeyAssertStartRequest>) {
  const question = yield* callGateway(PasskeyService.echo)
  if (question.outcome !== 'good') return whenFailed?.(question)
  const signature = yield* call(sign, question.data.value)
  if (!signature) return whenFailed?.(undefined)
  yield* put(setPasskeyRegisterDevice(true))
  yield* put(zolvaLogin({ nextRoute, passkey: JSON.stringify(signature) }))
}

async function sign(question: string) {
  try {
    return await passkeys.get(JSON.parse(question))
  } catch {
    return null
  }
}

/** Finds out whether the customer has a passkey and whether to offer one now. */
function* passkeyRegistrationDetectionSaga({
  payload: { whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegistrationDetection>) {
  const answer = yield* askAsCustomer(PasskeyService.registerDetect)
  if (answer.outcome !== 'good') return whenFailed?.({ bound: false, prompt: false })
  const { data: bound } = answer
  yield* put(setPasskeyBindingStatus({ status: bound ? 'bound' : 'unbound' }))
  yield* put(setPasskeyRegisterDevice(bound))
  if (bound) yield* put(setPasskeyLastPromptOff())
  whenSuccess?.({ bound, prompt: !bound && (yield* isTimeForReminder()) })
}

/** Returns whether to offer a passkey. Once true, it stays true until the customer creates or postpones one. */
function* isTimeForReminder() {
  try {
    const promptedAt = yield* call(getPasskeyBindingPromptedAt)
    if (promptedAt && dayjs().diff(promptedAt, 'day') < PASSKEY_REMINDER_DAYS) {
      yield* put(setPasskeyLastPrompt({ val: promptedAt }))
      return false
    }
    yield* remindFrom(dayjs().subtract(PASSKEY_REMINDER_DAYS, 'day').valueOf())
    return true
  } catch (error) {
    captureErrorWithExtraData(error)
    return false
  }
}

function* remindFrom(val: number) {
  yield* call(setPasskeyBindingPromptedAt, val)
  yield* put(setPasskeyLastPrompt({ val }))
}

function* passkeyRegisterPiRequestSaga({
  payload: { custId, dob, whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegisterPiRequest>) {
  const answer = yield* askAsCustomer(token => PasskeyService.register(token, custId, dob))
  if (answer.outcome === 'good') whenSuccess?.(answer.data)
  else whenFailed?.(answer)
}

function* passkeyRegisterRequestSaga({
  payload: { nonce, whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegisterRequest>) {
  if (yield* withOverlaySaga(() => createPasskey(nonce))) {
    yield* put(setPasskeyBindingStatus({ status: 'bound' }))
    yield* put(setPasskeyRegisterDevice(true))
    yield* put(setPasskeyUsedInDevice(true))
    whenSuccess?.()
    passkeyRegisterSuccessPopup()
  } else {
    yield* put(setPasskeyBindingStatus({ status: 'unbound-failed' }))
    whenFailed?.()
    passkeyRegisterFailPopup()
  }
}

/** Returns whether the customer has a passkey now. The phone may fail to create it, or the lender to accept it. */
function* createPasskey(nonce: string) {
  const wanted = yield* askAsCustomer(token => PasskeyService.registerStart(token, nonce))
  if (wanted.outcome !== 'good') return false
  const token = yield* select(jwtSelector)
  const created = yield* cancelOnSessionChange(token, () => passkeys.create(wanted.data).catch(() => null))
  if (!created) return false
  const { outcome } = yield* askAsCustomer(token => PasskeyService.registerFinish(created, token))
  if (outcome !== 'lost') return outcome === 'good'
  // The lender may have accepted it although its answer got lost. Customers who already had a passkey don't get here.
  const answer = yield* askAsCustomer(PasskeyService.registerDetect)
  return answer.outcome === 'good' && answer.data
}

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

/** Clears the passkey state before another customer logs in. */
function* resetPasskeySaga() {
  yield* put(setPasskeyRegisterDevice(passkeyState.registeredInDevice))
  yield* put(setPasskeyBindingStatus({ status: passkeyState.passkeyBound }))
  yield* put(setPasskeyUsedInDevice(passkeyState.usedInDevice))
  yield* put(setPasskeyLastPrompt({ val: passkeyState.prompt.lastShown }))
}
