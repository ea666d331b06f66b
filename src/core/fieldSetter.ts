import type { PayloadAction } from '@reduxjs/toolkit'

/**
 * Creates reducers that store their payload in one field of a slice:
 *
 *     const set = fieldSetter<OtpState>()
 *     reducers: { setToken: set('token') }
 */
export const fieldSetter =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: PayloadAction<State[Field]>) => {
    state[field] = payload
  }
