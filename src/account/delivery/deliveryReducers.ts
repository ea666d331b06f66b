import type { PayloadAction } from '@reduxjs/toolkit'
import { errorDialog, type ZolvaReducers } from '@/account/reducers'
import type { RouteName } from '@/core/tables/routes'

export const deliveryReducers = {
  /**
   * Saves a new e-mail address. `form` is the screen where the customer typed it. That closes once the address is
   * saved.
   */
  zolvaUpdateEmail(_state, _action: PayloadAction<{ email: string; form: RouteName }>) {},
  setZolvaUpdateEmailSuccess(state, { payload }: PayloadAction<{ data: { email: string } }>) {
    if (state.userInfo) state.userInfo.email = payload.data.email
  },
  setZolvaUpdateEmailFailure(state) {
    state.dialog = errorDialog
  },
  /** Saves how the customer is notified of new statements. `option` is a `StatementOption`. */
  zolvaUpdateStatementOption(_state, _action: PayloadAction<{ email: string; option: string }>) {},
  setZolvaUpdateStatementOptionSuccess(state, { payload }: PayloadAction<{ data: { option: string } }>) {
    if (state.userInfo) state.userInfo.eStatement = payload.data.option
  },
  setZolvaUpdateStatementOptionFailure(state) {
    state.dialog = errorDialog
  },
} satisfies ZolvaReducers
