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

/** What the lender needs to replace a forgotten password. It is known once the lender has recognised the customer. */
export type ForgotPasswordResetInfo = RecoveryRequest & { tempJwtToken: string; resultStatus: string }

/** State about the active account. It is reset when another account becomes active. */
export const activeAccountState = { ...cashCodeState, ...statementState }

/** State that stays when another account becomes active. */
const customerState = {
  // The customer, their accounts, and their settings for the account home.
  ...accountState,
  ...homeState,
  // These requests name their account themselves. Their screens stay open when a push message makes another account
  // active.
  ...autoPayState,
  ...creditLimitState,
  ...employerState,
  ...residenceState,
  ...transferState,
}

export type ZolvaState = typeof activeAccountState &
  typeof customerState & {
    isLogin: boolean
    /** The access token; empty while logged out. */
    jwt: string
    /** Seconds since 1970. */
    jwtExpiryTime?: number | null
    /** The identity card number, set at the login. The accounts contain it too, but load a moment later. */
    customerId: string
    /**
     * The user name of the current or the last customer. Like `userInfo` it stays after a logout, so that the login
     * screen can greet the customer.
     */
    username: string
    isLogout: boolean
    /** The last message for `GlobalDialog`. */
    dialog: { message: string } | null
    registrationDetails: RegistrationDetails
    forgotPasswordResetInfo: ForgotPasswordResetInfo | null
  }

export const zolvaState: ZolvaState = {
  ...activeAccountState,
  ...customerState,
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
