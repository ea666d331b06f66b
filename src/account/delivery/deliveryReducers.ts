import type { PayloadAction } from '@reduxjs/toolkit'
import { failed, type Reducers } from '@/account/reducers'
import type { RouteName } from '@/core/tables/routes'

export const deliveryReducers = {
  /** The form is where the address was typed. It closes once the lender has it. */
  zolvaUpdateEmail(_state, _action: PayloadAction<{ email: string; form: RouteName }>) {},
  setZolvaUpdateEmailSuccess(state, { payload }: PayloadAction<{ data: { email: string } }>) {
    if (state.userInfo) state.userInfo.email = payload.data.email
  },
  setZolvaUpdateEmailFailure(state) {
    state.dialog = failed
  },
  zolvaUpdateStatementOption(_state, _action: PayloadAction<{ email: string; option: string }>) {},
  setZolvaUpdateStatementOptionSuccess(state, { payload }: PayloadAction<{ data: { option: string } }>) {
    if (state.userInfo) state.userInfo.eStatement = payload.data.option
  },
  setZolvaUpdateStatementOptionFailure(state) {
    state.dialog = failed
  },
} satisfies Reducers
