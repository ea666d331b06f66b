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
  /** Those that are effective. */
  activeAccounts: ZolvaAccount[]
  activeInstallmentAccounts: InstallmentAccount[]
  /** The account on screen, which every account call is about. */
  activeAccount: ZolvaAccount | null
  activeInstallmentAccount: InstallmentAccount | null
  /** False while the chosen account is not yet effective. */
  accountActive: boolean
  hasAccount: boolean
  /** The next account load keeps to the accounts that are not yet effective. */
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
  /** Without a number it only refreshes the user information. */
  setSelectedAccount(_state, _action: PayloadAction<string | undefined>) {},
  /** The same for whoever comes back to the app. Nothing covers what they read. */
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
