import { accountState } from './activeAccount/accountReducers'
import { autoPayState } from './autoPay/autoPayReducers'
import { creditLimitState } from './creditLimit/creditLimitReducers'
import { employerState } from './employer/employerReducers'
import { homeState } from './home/homeReducers'
import { cashCodeState } from './repayment/cashCodeReducers'
import { residenceState } from './residence/residenceReducers'
import { statementState } from './statements/statementReducers'
import { transferState } from './transfer/transferReducers'
import type { RecoveryRequest, RegistrationDetails } from './types'

export type ForgotPasswordResetInfo = RecoveryRequest & { tempJwtToken: string; resultStatus: string }

/** Each topic brings its own part. */
const topics = {
  ...accountState,
  ...autoPayState,
  ...cashCodeState,
  ...creditLimitState,
  ...employerState,
  ...homeState,
  ...residenceState,
  ...statementState,
  ...transferState,
}

export type ZolvaState = typeof topics & {
  isLogin: boolean
  /** The access token; empty while logged out. */
  jwt: string
  /** Seconds since 1970. */
  jwtExpiryTime?: number | null
  /** The last user; like `userInfo` it outlives the logout, for the login screen to greet. */
  username: string
  isLogout: boolean
  dialog: { message: string } | null
  registrationDetails: RegistrationDetails
  forgotPasswordResetInfo: ForgotPasswordResetInfo | null
}

export const zolvaState: ZolvaState = {
  ...topics,
  isLogin: false,
  jwt: '',
  jwtExpiryTime: null,
  username: '',
  isLogout: true,
  dialog: null,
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
