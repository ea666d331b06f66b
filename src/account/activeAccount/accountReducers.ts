import type { PayloadAction } from '@reduxjs/toolkit'
import { setField, type ZolvaReducers } from '@/account/reducers'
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
  /** All revolving loans that are listed, activated or not. */
  accountDetail: ZolvaAccount[] | null
  /** The activated accounts. All others are only in `accountDetail`. */
  activeAccounts: ZolvaAccount[]
  activeInstallmentAccounts: InstallmentAccount[]
  /** The account on screen. Null until the accounts have loaded, or if the customer has no revolving loan. */
  activeAccount: ZolvaAccount | null
  activeInstallmentAccount: InstallmentAccount | null
  /** Whether the active account has been activated. Also true if there is no active account. */
  accountActive: boolean
  /** Whether the accounts have loaded since the login. */
  hasAccount: boolean
  /** After a registration: the next load lists only the accounts that need activation, if there are any. */
  firstTimeLogin: boolean
  /**
   * The accounts are reloading in the background, for example after a transfer, and the active account stays. Setting
   * this to true starts the reload.
   */
  refreshAccountDetails: boolean
  /** The number of the account that a link asks for. The next load makes it active. */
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
  /** Reloads only `accountDetail`. */
  getZolvaAccountDetail() {},
  getZolvaAccountDetailSuccess: setField('accountDetail'),
  /**
   * Reloads the accounts and makes the one with this number active. Without a number, or with an unknown one, it only
   * reloads the customer's data and instalment loans.
   */
  setSelectedAccount(_state, _action: PayloadAction<string | undefined>) {},
  /**
   * Reloads the active account in the background, without an overlay. Failures show no alert, except that the phone is
   * offline or the session has ended.
   */
  refreshAccount() {},
  setAccountActive: setField('accountActive'),
  setHasAccount: setField('hasAccount'),
  setFirstTimeLogin: setField('firstTimeLogin'),
  /** With `true`, reloads the accounts in the background. */
  setRefreshAccountDetails: setField('refreshAccountDetails'),
  setActiveInstallmentAccount: setField('activeInstallmentAccount'),
  setActiveAccounts: setField('activeAccounts'),
  setActiveInstallmentAccounts: setField('activeInstallmentAccounts'),
  setPreselectAccountNo: setField('preselectAccountNo'),
} satisfies ZolvaReducers
