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

/** Each topic brings its own part. All of it is about the account on screen, and goes when another takes its place. */
export const ofOneAccount = { ...cashCodeState, ...statementState }

/** What stays, whichever account is on screen. */
const ofCustomer = {
  // Who the customer is, which accounts they have, how they see the home.
  ...accountState,
  ...homeState,
  // Requests know by themselves what they are about. Their pages stay open when a message shows another account.
  ...autoPayState,
  ...creditLimitState,
  ...employerState,
  ...residenceState,
  ...transferState,
}

export type ZolvaState = typeof ofOneAccount &
  typeof ofCustomer & {
    isLogin: boolean
    /** The access token; empty while logged out. */
    jwt: string
    /** Seconds since 1970. */
    jwtExpiryTime?: number | null
    /** The identity card, from the login on. The accounts, which name it too, are there a moment later. */
    customerId: string
    /** The last user; like `userInfo` it outlives the logout, for the login screen to greet. */
    username: string
    isLogout: boolean
    dialog: { message: string } | null
    registrationDetails: RegistrationDetails
    forgotPasswordResetInfo: ForgotPasswordResetInfo | null
  }

export const zolvaState: ZolvaState = {
  ...ofOneAccount,
  ...ofCustomer,
  isLogin: false,
  jwt: '',
  jwtExpiryTime: null,
  customerId: '',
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
