import type { PayloadAction } from '@reduxjs/toolkit'
import type { ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import { set, type Reducers } from '@/account/reducers'
import { USER_INFO_FIELDS } from '@/account/zolvaState'
import { pick } from '@/core/pick'

export const accountReducers = {
  getZolvaUserInfoSuccess(state, { payload }: PayloadAction<ZolvaUserInfo>) {
    state.userInfo = pick(payload, USER_INFO_FIELDS)
  },
  getZolvaUserInfoFailure() {},
  getZolvaAccountDetail() {},
  getZolvaAccountDetailSuccess: set('accountDetail'),
  /** Without a number it only refreshes the user information. */
  setSelectedAccount(_state, _action: PayloadAction<string | undefined>) {},
  setAccountActive: set('accountActive'),
  setHasAccount: set('hasAccount'),
  setFirstTimeLogin: set('firstTimeLogin'),
  setRefreshAccountDetails: set('refreshAccountDetails'),
  /** Nothing of another account stays. */
  setActiveAccount(state, { payload }: PayloadAction<ZolvaAccount | null>) {
    if (payload?.account !== state.activeAccount?.account) {
      Object.assign(state, { qrCode: null, statement: null, transaction: null })
    }
    state.activeAccount = payload
  },
  setActiveInstallmentAccount: set('activeInstallmentAccount'),
  setActiveAccounts: set('activeAccounts'),
  setActiveInstallmentAccounts: set('activeInstallmentAccounts'),
  setPreselectAccountNo: set('preselectAccountNo'),
} satisfies Reducers
