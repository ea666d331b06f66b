import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type Reducers } from '@/account/reducers'
import { cashCodeState } from '@/account/repayment/cashCodeReducers'
import { statementState } from '@/account/statements/statementReducers'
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
  setAccountActive: set('accountActive'),
  setHasAccount: set('hasAccount'),
  setFirstTimeLogin: set('firstTimeLogin'),
  setRefreshAccountDetails: set('refreshAccountDetails'),
  /** Nothing of another account stays. */
  setActiveAccount(state, { payload }: PayloadAction<ZolvaAccount | null>) {
    if (payload?.account !== state.activeAccount?.account) {
      Object.assign(state, cashCodeState, statementState)
    }
    state.activeAccount = payload
  },
  setActiveInstallmentAccount: set('activeInstallmentAccount'),
  setActiveAccounts: set('activeAccounts'),
  setActiveInstallmentAccounts: set('activeInstallmentAccounts'),
  setPreselectAccountNo: set('preselectAccountNo'),
} satisfies Reducers
