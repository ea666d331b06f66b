import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'

/** Asks the gateway to free the account from its device: first without a nonce, then with the one that was proven. */
export type UnbindRequest = {
  /** Of the refused login; absent for a passkey login. */
  username?: string
  /** The refused login's passkey assertion, as JSON. */
  passkey?: string
  /** With a hyphen before the check character. */
  custId: string
  /** YYYY-MM-DD */
  dob: string
  nonce: string
  whenSuccess: (data?: { nonce?: string }) => void
  whenFailed: (answer: Failure) => void
}

const deviceBindingState = {}

export const deviceBindingSlice = createSlice({
  name: 'deviceBinding',
  initialState: deviceBindingState,
  reducers: {
    deviceBindingPersonalInfoVerification(_state, _action: PayloadAction<UnbindRequest>) {},
  },
})

export const { deviceBindingPersonalInfoVerification } = deviceBindingSlice.actions
