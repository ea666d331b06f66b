import dayjs from 'dayjs'
import { call, put, select } from 'typed-redux-saga'
import { callGatewayAsCustomer, cancelOnSessionChange } from '@/account/customerRequests'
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

/**
 * Handles the redux actions about passkeys, such as creating one, logging in with it, or finding out whether to offer
 * one.
 */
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

/** Asks the lender whether it accepts passkeys, and reads whether this phone has one. */
function* passkeyConfigInitSaga({ payload }: ReturnType<typeof passkeyConfigInit>) {
  const answer = yield* callGateway(PasskeyService.config, { overlay: false })
  if (answer.outcome !== 'good') return payload?.whenFailed?.()
  const isOn = answer.data.some(({ key, enabled }) => key === 'ENABLE_PASSKEY' && enabled)
  yield* put(setPasskeyRemoteConfigEnabled(isOn))
  const stored = yield* call(() => storage.get(PASSKEY_STORAGE_KEY).catch(() => null))
  if (stored === 'true') yield* put(setPasskeyRegisterDevice(true))
  payload?.whenSuccess?.(answer.data)
}

/** Logs in with a passkey, which signs the lender's challenge. No user name or password is needed. */
function* passkeyAssertStartRequestSaga({
  payload: { nextRoute, whenFailed },
}: ReturnType<typeof passkeyAssertStartRequest>) {
  const challenge = yield* callGateway(PasskeyService.echo)
  if (challenge.outcome !== 'good') return whenFailed?.(challenge)
  const signature = yield* call(signChallenge, challenge.data.value)
  if (!signature) return whenFailed?.(undefined)
  yield* put(setPasskeyRegisterDevice(true))
  yield* put(zolvaLogin({ nextRoute, passkey: JSON.stringify(signature) }))
}

async function signChallenge(challenge: string) {
  try {
    return await passkeys.get(JSON.parse(challenge))
  } catch {
    return null
  }
}

/** Asks the lender whether the customer has a passkey, and decides whether to offer one now. */
function* passkeyRegistrationDetectionSaga({
  payload: { whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegistrationDetection>) {
  const answer = yield* callGatewayAsCustomer(PasskeyService.registerDetect)
  if (answer.outcome !== 'good') return whenFailed?.({ bound: false, prompt: false })
  const { data: bound } = answer
  yield* put(setPasskeyBindingStatus({ status: bound ? 'bound' : 'unbound' }))
  yield* put(setPasskeyRegisterDevice(bound))
  if (bound) yield* put(setPasskeyLastPromptOff())
  whenSuccess?.({ bound, prompt: !bound && (yield* isTimeForReminder()) })
}

/**
 * Returns whether it is time to offer a passkey. Once true, it stays true until the customer creates or postpones one.
 */
function* isTimeForReminder() {
  try {
    const promptedAt = yield* call(getPasskeyBindingPromptedAt)
    if (promptedAt && dayjs().diff(promptedAt, 'day') < PASSKEY_REMINDER_DAYS) {
      yield* put(setPasskeyLastPrompt({ val: promptedAt }))
      return false
    }
    yield* storeReminderTime(dayjs().subtract(PASSKEY_REMINDER_DAYS, 'day').valueOf())
    return true
  } catch (error) {
    captureErrorWithExtraData(error)
    return false
  }
}

function* storeReminderTime(val: number) {
  yield* call(setPasskeyBindingPromptedAt, val)
  yield* put(setPasskeyLastPrompt({ val }))
}

/** Checks the customer's identity. The answer has the nonce for a one-time password. */
function* passkeyRegisterPiRequestSaga({
  payload: { custId, dob, whenSuccess, whenFailed },
}: ReturnType<typeof passkeyRegisterPiRequest>) {
  const answer = yield* callGatewayAsCustomer(token => PasskeyService.register(token, custId, dob))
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

/** Creates a passkey on the phone and registers it with the lender. Returns whether that has succeeded. */
function* createPasskey(nonce: string) {
  const wanted = yield* callGatewayAsCustomer(token => PasskeyService.registerStart(token, nonce))
  if (wanted.outcome !== 'good') return false
  const token = yield* select(jwtSelector)
  const created = yield* cancelOnSessionChange(token, () => passkeys.create(wanted.data).catch(() => null))
  if (!created) return false
  const { outcome } = yield* callGatewayAsCustomer(token => PasskeyService.registerFinish(created, token))
  if (outcome !== 'lost') return outcome === 'good'
  // The lender may have accepted the passkey although its answer was lost.
  const answer = yield* callGatewayAsCustomer(PasskeyService.registerDetect)
  return answer.outcome === 'good' && answer.data
}

function* setPasskeyLastPromptOffSaga() {
  try {
    yield* storeReminderTime(Date.now())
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

/** Clears what is known about the last customer's passkeys, before another one logs in. */
function* resetPasskeySaga() {
  yield* put(setPasskeyRegisterDevice(passkeyState.registeredInDevice))
  yield* put(setPasskeyBindingStatus({ status: passkeyState.passkeyBound }))
  yield* put(setPasskeyUsedInDevice(passkeyState.usedInDevice))
  yield* put(setPasskeyLastPrompt({ val: passkeyState.prompt.lastShown }))
}
