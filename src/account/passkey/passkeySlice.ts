import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'
import { STORAGES } from '@/core/tables/storageKeys'
import type { RouteName } from '@/core/tables/routes'

export const PASSKEY_REMINDER_DAYS = 30
/** The storage key of `registeredInDevice`. */
export const PASSKEY_STORAGE_KEY = STORAGES.PASSKEY_REGISTERED

export type PasskeyBinding = 'loading' | 'bound' | 'unbound' | 'unbound-failed'

export type PasskeyState = {
  /** Whether the logged-in customer has a passkey. */
  passkeyBound: PasskeyBinding
  /** Whether the lender accepts passkeys. */
  remoteConfig: { enabled: boolean }
  /** Whether the last login allowed passkeys. */
  localConfig: { enabled: boolean }
  registeredInDevice: boolean
  usedInDevice: boolean
  /** Milliseconds since 1970. */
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

/** `bound`: the account has a passkey. `prompt`: it is time to offer one. */
export type PasskeyDetection = { bound: boolean; prompt: boolean }

/** The callbacks of a request. One of the two is called, once. */
type Answers<Result = void, Failure = void> = {
  whenSuccess?: (result: Result) => void
  whenFailed?: (result: Failure) => void
}

export const passkeySlice = createSlice({
  name: 'passkeySlice',
  reducerPath: 'passkey',
  initialState: passkeyState,
  reducers: {
    // These only start the passkey saga.
    passkeyConfigInit(_state, _action: PayloadAction<Answers<unknown> | undefined>) {},
    passkeyRegistrationDetection(_state, _action: PayloadAction<Answers<PasskeyDetection, PasskeyDetection>>) {},
    passkeyRegisterPiRequest(
      _state,
      _action: PayloadAction<{ custId: string; dob: string } & Answers<{ nonce: string }, Failure>>,
    ) {},
    passkeyRegisterRequest(_state, _action: PayloadAction<{ nonce: string } & Answers>) {},
    /** Logs in with a passkey. `whenFailed` gets no failure if the phone, and not the lender, has refused. */
    passkeyAssertStartRequest(
      _state,
      _action: PayloadAction<{ nextRoute?: RouteName } & Answers<void, Failure | undefined>>,
    ) {},
    setPasskeyLastPromptOff() {},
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
    /** The lender and the last login allow passkeys. `isPasskeySupported` also checks the phone. */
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
