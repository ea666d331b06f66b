import type { PayloadAction } from '@reduxjs/toolkit'

/**
 * Makes reducers that store their payload in one field: `const set = fieldSetter<OtpState>()`, then
 * `setToken: set('token')`.
 */
export const fieldSetter =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: PayloadAction<State[Field]>) => {
    state[field] = payload
  }
