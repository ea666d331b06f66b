import type { RouteName } from '@/core/tables/routes'

/** A login as it was asked for. A passkey login has neither user name nor password. */
export type LoginPayload = {
  username?: string
  password?: string
  /** Opened once the questions after the login are answered. */
  nextRoute?: RouteName
  /** The platform's passkey assertion, as JSON. */
  passkey?: string
  /** The phone repeats the last login. Nobody has typed anything. */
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
  /** This login has just bound the account to this device. */
  deviceBound?: boolean
  passkeySupported?: boolean
}

/** Somebody who was let in, as their token says it. */
export type SignedIn = SignInResult & {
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
  /** Ties the sign-up to the check that came before. */
  tempJwtToken: string
  username: string
  password: string
}

/** Who has forgotten the password or, with a loan account in place of the user name, the user name. */
export type RecoveryRequest = {
  username?: string
  loanAccountNo?: string
  customerId: string
  dob: string
  mobile: string
  forgotUsername: boolean
}
