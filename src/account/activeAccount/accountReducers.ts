import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type Reducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import type { InstallmentAccount, ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'

const USER_INFO_FIELDS = [
  'surnameEn',
  'surnameCn',
  'givenNameEn',
  'givenNameChi',
  'email',
  'greetingStr',
  'greetingStrEn',
  'eStatement',
  'accountDetails',
  'sex',
  'passwordExpired',
  'customerId',
  'mobile',
] as const

export type AccountState = {
  userInfo: Pick<ZolvaUserInfo, (typeof USER_INFO_FIELDS)[number]> | null
  accountDetail: ZolvaAccount[] | null
  /** The accounts that have been activated. */
  activeAccounts: ZolvaAccount[]
  activeInstallmentAccounts: InstallmentAccount[]
  /** The account on screen. Every account request is about it. */
  activeAccount: ZolvaAccount | null
  activeInstallmentAccount: InstallmentAccount | null
  /** False until the active account has been activated. */
  accountActive: boolean
  hasAccount: boolean
  /** The next account load lists only the accounts that need activation, if there are any. */
  firstTimeLogin: boolean
  /** The next account load keeps the active account. */
  refreshAccountDetails: boolean
  /** The account to make active at the next account load. */
  preselectAccountNo: string
}

export const accountState: AccountState = {
  userInfo: null,
  accountDetail: null,
  activeAccounts: [],
  activeInstallmentAccounts: [],
  activeAccount: null,
  activeInstallmentAccount: null,
  accountActive: true,
  hasAccount: false,
  firstTimeLogin: false,
  refreshAccountDetails: false,
  preselectAccountNo: '',
}

export const accountReducers = {
  getZolvaUserInfoSuccess(state, { payload }: PayloadAction<ZolvaUserInfo>) {
    state.userInfo = pick(payload, USER_INFO_FIELDS)
  },
  getZolvaUserInfoFailure() {},
  getZolvaAccountDetail() {},
  getZolvaAccountDetailSuccess: set('accountDetail'),
  /**
   * Reloads the accounts and makes the one with this number active. Without a number it only reloads the customer's
   * data.
   */
  setSelectedAccount(_state, _action: PayloadAction<string | undefined>) {},
  /** Reloads the active account after the app has returned to the foreground, without an overlay or error messages. */
  refreshAccount() {},
  setAccountActive: set('accountActive'),
  setHasAccount: set('hasAccount'),
  setFirstTimeLogin: set('firstTimeLogin'),
  setRefreshAccountDetails: set('refreshAccountDetails'),
  setActiveInstallmentAccount: set('activeInstallmentAccount'),
  setActiveAccounts: set('activeAccounts'),
  setActiveInstallmentAccounts: set('activeInstallmentAccounts'),
  setPreselectAccountNo: set('preselectAccountNo'),
} satisfies Reducers
