import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type Reducers } from '@/account/reducers'
import type { Position } from '@/account/zolvaState'

export const homeReducers = {
  zolvaUpdateEyeAmountShow(_state, _action: PayloadAction<boolean>) {},
  zolvaUpdateEyeAmountShowSuccess: set('eyeAmountShow'),
  zolvaUpdateEyeAmountShowFailure() {},
  getEyeAmountShow() {},
  setPosition(state, { payload }: PayloadAction<Position>) {
    Object.assign(state.positions, { [payload.name]: payload.data })
  },
  setRepaymentTutorialStatus: set('repaymentTutorialStatus'),
  changeDialogMsg(state, { payload }: PayloadAction<string>) {
    state.dialog = { message: payload }
  },
} satisfies Reducers
