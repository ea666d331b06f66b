import type { InstallmentAccount, ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import { autoPayState } from './autoPay/autoPayReducers'
import { employerState } from './employer/employerReducers'
import { homeState } from './home/homeReducers'
import { cashCodeState } from './repayment/cashCodeReducers'
import { residenceState } from './residence/residenceReducers'
import { creditLimitState } from './creditLimit/creditLimitReducers'
import { statementState } from './statements/statementReducers'
import { transferState } from './transfer/transferReducers'
import type { RecoveryRequest, RegistrationDetails } from './types'

export const USER_INFO_FIELDS = [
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

export type ForgotPasswordResetInfo = RecoveryRequest & { tempJwtToken: string; resultStatus: string }

/** Each topic brings its own part. */
const topics = {
  ...creditLimitState,
  ...transferState,
  ...cashCodeState,
  ...homeState,
  ...autoPayState,
  ...employerState,
  ...residenceState,
  ...statementState,
}

export type ZolvaState = typeof topics & {
  isLogin: boolean
  /** The access token; empty while logged out. */
  jwt: string
  /** Seconds since 1970. */
  jwtExpiryTime?: number | null
  /** The last user; like `userInfo` it outlives the logout, for the login screen to greet. */
  username: string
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
  isLogout: boolean
  dialog: { message: string } | null
  registrationDetails: RegistrationDetails
  forgotPasswordResetInfo: ForgotPasswordResetInfo | null
}

export const zolvaState: ZolvaState = {
  isLogin: false,
  jwt: '',
  jwtExpiryTime: null,
  username: '',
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
  isLogout: true,
  dialog: null,
  ...topics,
  registrationDetails: {
    loanAccountNo: '',
    customerId: '',
    dob: '',
    email: '',
    mobile: '',
    tempJwtToken: '',
    username: '',
    password: '',
  },
  forgotPasswordResetInfo: null,
}
