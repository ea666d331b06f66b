import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'
import { STORAGES } from '@/core/tables/storageKeys'
import type { RouteName } from '@/core/tables/routes'

/** After so many days a customer without a passkey gets the next offer. */
export const PASSKEY_REMINDER_DAYS = 30
/** The storage key of `registeredInDevice`. */
export const PASSKEY_STORAGE_KEY = STORAGES.PASSKEY_REGISTERED

export type PasskeyBinding = 'loading' | 'bound' | 'unbound' | 'unbound-failed'

export type PasskeyState = {
  /** Whether the logged-in customer has a passkey. */
  passkeyBound: PasskeyBinding
  /** Whether the lender accepts passkeys. */
  remoteConfig: { enabled: boolean }
  /** Whether the last login allowed passkeys. True before the first login. */
  localConfig: { enabled: boolean }
  /** Whether the phone has a passkey, as far as the app knows. Also stored on the phone. */
  registeredInDevice: boolean
  /** Whether the last login used a passkey, or the customer has created one since. */
  usedInDevice: boolean
  /** When the current wait for the next passkey offer began, in milliseconds since 1970. */
  prompt: { lastShown: number }
}

export const passkeyState: PasskeyState = {
  passkeyBound: 'loading',
  remoteConfig: { enabled: false },
  localConfig: { enabled: true },
  registeredInDevice: false,
  usedInDevice: false,
  prompt: { lastShown: Date.now() },
}

/** `bound`: the customer has a passkey. `prompt`: it is time to offer one. */
export type PasskeyCheckResult = { bound: boolean; prompt: boolean }

/**
 * The callbacks of a request. At most one of them is called, once. It may be none, for example if the customer logs out
 * before the answer.
 */
type ResultCallbacks<Result = void, Failure = void> = {
  whenSuccess?: (result: Result) => void
  whenFailed?: (result: Failure) => void
}

/** What is known about the customer's passkeys. */
export const passkeySlice = createSlice({
  name: 'passkeySlice',
  reducerPath: 'passkey',
  initialState: passkeyState,
  reducers: {
    // These reducers only start the passkey saga.
    /** Asks the lender whether it accepts passkeys. */
    passkeyConfigInit(_state, _action: PayloadAction<ResultCallbacks<unknown> | undefined>) {},
    /** Finds out whether the customer has a passkey, and whether to offer one now. */
    passkeyRegistrationDetection(
      _state,
      _action: PayloadAction<ResultCallbacks<PasskeyCheckResult, PasskeyCheckResult>>,
    ) {},
    /** Checks the customer's identity before they create a passkey. */
    passkeyRegisterPiRequest(
      _state,
      _action: PayloadAction<{ custId: string; dob: string } & ResultCallbacks<{ nonce: string }, Failure>>,
    ) {},
    /** Creates a passkey. A one-time password must have verified the nonce. */
    passkeyRegisterRequest(_state, _action: PayloadAction<{ nonce: string } & ResultCallbacks>) {},
    /** Logs in with a passkey. `whenFailed` gets the lender's answer, or undefined if the phone gave no signature. */
    passkeyAssertStartRequest(
      _state,
      _action: PayloadAction<{ nextRoute?: RouteName } & ResultCallbacks<void, Failure | undefined>>,
    ) {},
    /** Postpones the next passkey offer by `PASSKEY_REMINDER_DAYS`. */
    setPasskeyLastPromptOff() {},
    /** Clears what is known about the last customer's passkeys, before another one logs in. */
    resetPasskey() {},

    setPasskeyBindingStatus(state, { payload }: PayloadAction<{ status?: PasskeyBinding | '' }>) {
      state.passkeyBound = payload.status || 'loading'
    },
    setPasskeyRemoteConfigEnabled(state, { payload }: PayloadAction<boolean>) {
      state.remoteConfig.enabled = payload
    },
    setPasskeyLocalConfigEnabled(state, { payload }: PayloadAction<boolean>) {
      state.localConfig.enabled = payload
    },
    setPasskeyLastPrompt(state, { payload }: PayloadAction<{ val: number }>) {
      state.prompt.lastShown = payload.val
    },
    setPasskeyRegisterDevice(state, { payload }: PayloadAction<boolean>) {
      state.registeredInDevice = payload
    },
    setPasskeyUsedInDevice(state, { payload }: PayloadAction<boolean>) {
      state.usedInDevice = payload
    },
  },
  selectors: {
    /** Whether the lender and the last login allow passkeys. `isPasskeySupported` also checks the phone. */
    isPasskeyAllowed: state => state.remoteConfig.enabled && state.localConfig.enabled,
    isPasskeyBound: state => state.passkeyBound === 'bound',
    isPasskeyRemoteEnabled: state => state.remoteConfig.enabled,
  },
})

export const {
  passkeyConfigInit,
  passkeyRegistrationDetection,
  passkeyRegisterPiRequest,
  passkeyRegisterRequest,
  passkeyAssertStartRequest,
  setPasskeyLastPromptOff,
  resetPasskey,
  setPasskeyBindingStatus,
  setPasskeyRemoteConfigEnabled,
  setPasskeyLocalConfigEnabled,
  setPasskeyLastPrompt,
  setPasskeyRegisterDevice,
  setPasskeyUsedInDevice,
} = passkeySlice.actions

export const { isPasskeyAllowed, isPasskeyBound, isPasskeyRemoteEnabled } = passkeySlice.selectors
