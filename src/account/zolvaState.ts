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

/** State about the active account. It is reset when another account becomes active. */
export const activeAccountState = { ...cashCodeState, ...statementState }

/** State that stays when another account becomes active. */
const ofCustomer = {
  // The customer, their accounts and their settings for the account home.
  ...accountState,
  ...homeState,
  // Requests name their account themselves. Their screens stay open when a push message shows another account.
  ...autoPayState,
  ...creditLimitState,
  ...employerState,
  ...residenceState,
  ...transferState,
}

export type ZolvaState = typeof activeAccountState &
  typeof ofCustomer & {
    isLogin: boolean
    /** The access token; empty while logged out. */
    jwt: string
    /** Seconds since 1970. */
    jwtExpiryTime?: number | null
    /** The identity card number, set at the login. The accounts contain it too, but load a moment later. */
    customerId: string
    /**
     * The last customer's user name. Like `userInfo` it outlives the logout, so that the login screen can greet them.
     */
    username: string
    isLogout: boolean
    dialog: { message: string } | null
    registrationDetails: RegistrationDetails
    forgotPasswordResetInfo: ForgotPasswordResetInfo | null
  }

export const zolvaState: ZolvaState = {
  ...activeAccountState,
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
