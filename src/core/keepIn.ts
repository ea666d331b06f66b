import type { PayloadAction } from '@reduxjs/toolkit'

/** For a slice's table: `const set = keepIn<OtpState>()`, then `setToken: set('token')` keeps its payload there. */
export const keepIn =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: PayloadAction<State[Field]>) => {
    state[field] = payload
  }
