import type { RouteName } from '@/core/tables/routes'

/** What a login request needs. A passkey login has neither user name nor password. */
export type LoginPayload = {
  username?: string
  password?: string
  /** The screen to open after the login and the prompts that follow it. */
  nextRoute?: RouteName
  /** The platform's passkey assertion, as JSON. */
  passkey?: string
  /** The app repeats the stored login after a fingerprint or face check. The customer has typed nothing. */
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
 * What a customer enters to recover the password or the user name. For the user name, `loanAccountNo` takes the place
 * of `username`.
 */
export type RecoveryRequest = {
  username?: string
  loanAccountNo?: string
  customerId: string
  dob: string
  mobile: string
  forgotUsername: boolean
}
