import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'
import { STORAGES } from '@/core/tables/storageKeys'
import type { RouteName } from '@/core/tables/routes'

export const PASSKEY_REMINDER_DAYS = 30
/** Holds `registeredInDevice` between runs. */
export const PASSKEY_STORAGE_KEY = STORAGES.PASSKEY_REGISTERED

export type PasskeyBinding = 'loading' | 'bound' | 'unbound' | 'unbound-failed'

export type PasskeyState = {
  /** Of the account that is logged in. */
  passkeyBound: PasskeyBinding
  /** The server's switch. */
  remoteConfig: { enabled: boolean }
  /** What the last login allowed. */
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

/** For whoever waits: one of the two is called, once. */
type Answers<Result = void, Failure = void> = {
  whenSuccess?: (result: Result) => void
  whenFailed?: (result: Failure) => void
}

export const passkeySlice = createSlice({
  name: 'passkeySlice',
  reducerPath: 'passkey',
  initialState: passkeyState,
  reducers: {
    // These wake the passkey workflow.
    passkeyConfigInit(_state, _action: PayloadAction<Answers<unknown> | undefined>) {},
    passkeyRegistrationDetection(_state, _action: PayloadAction<Answers<PasskeyDetection, PasskeyDetection>>) {},
    passkeyRegisterPiRequest(
      _state,
      _action: PayloadAction<{ custId: string; dob: string } & Answers<{ nonce: string }, Failure>>,
    ) {},
    passkeyRegisterRequest(_state, _action: PayloadAction<{ nonce: string } & Answers>) {},
    /** Without a failure of the lender's, the phone has not signed. */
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
    /** Both switches are on. Whether the device can do it is for the platform to say. */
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
