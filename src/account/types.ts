import type { RouteName } from '@/core/tables/routes'

/** What a login needs: a user name and a password, or a passkey. */
export type LoginPayload = {
  username?: string
  password?: string
  /** The screen to open after the login. Only the form for an expired password comes before it. */
  nextRoute?: RouteName
  /** The passkey's signature of the lender's challenge, as JSON. */
  passkey?: string
  /** The biometric login repeats the stored login, so the customer has typed nothing. */
  isRepeated?: boolean
}

export type SignInResult = {
  authenticated: boolean
  /** The access token; its payload carries `exp` (seconds) and `userName`. */
  jwt: string
  /** Why a sign-in was refused: INVALID_CREDENTIAL, USERNAME_LOCK or another code. */
  resultStatus?: string
  /** The account is bound to another device. */
  deviceBindingMisMatched?: boolean
  /** This login has bound the account to this device. */
  deviceBound?: boolean
  passkeySupported?: boolean
}

/** A successful login, with the claims of its access token. */
export type SuccessfulLogin = SignInResult & {
  userName?: string
  /** Seconds since 1970. */
  expiryTime?: number
}

export type RegistrationDetails = {
  loanAccountNo: string
  customerId: string
  dob: string
  email: string
  mobile: string
  /** Proves to the lender that this person has passed the identity check before the sign-up. */
  tempJwtToken: string
  username: string
  password: string
}

/**
 * What a customer enters who has forgotten the password or the user name. If it is the user name, `loanAccountNo` takes
 * the place of `username`.
 */
export type RecoveryRequest = {
  username?: string
  loanAccountNo?: string
  customerId: string
  dob: string
  mobile: string
  /** Always true, also if the password was forgotten. */
  forgotUsername: boolean
}
