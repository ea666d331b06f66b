import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'

/**
 * A request to release the account from its device. It is sent twice: first with an empty `nonce`, then with the nonce
 * that a one-time password has verified.
 */
export type UnbindRequest = {
  /** The user name of the refused login. Missing if the login used a passkey. */
  username?: string
  /** The refused login's passkey signature, as JSON. */
  passkey?: string
  /** The identity card number, with a hyphen before the check character. */
  custId: string
  /** YYYY-MM-DD */
  dob: string
  nonce: string
  whenSuccess: (data?: { nonce?: string }) => void
  whenFailed: (answer: Failure) => void
}

const deviceBindingState = {}

/** Starts the saga that releases an account from its device. It has no state. */
export const deviceBindingSlice = createSlice({
  name: 'deviceBinding',
  initialState: deviceBindingState,
  reducers: {
    deviceBindingPersonalInfoVerification(_state, _action: PayloadAction<UnbindRequest>) {},
  },
})

export const { deviceBindingPersonalInfoVerification } = deviceBindingSlice.actions
