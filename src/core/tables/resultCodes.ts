/** Codes in `data.resultStatus`. */
export const LoanApplicationConstants = {
  RESULT_STATUS_OK: '0',
  RESULT_STATUS_INVALID_APPLICATION: '1',
  /** The token of the link is invalid or has expired. */
  RESULT_STATUS_INVALID_TOKEN: '2',
} as const

export const ErrorConstants = {
  /** A temporary token has expired, such as that of a loan confirmation or a registration. */
  INVALID_TEMP_JWT: 'INVALID_TEMP_JWT',
} as const

export const RESULT_CODES = {
  /** Too many requests in a short time. */
  RETRY_LATER: '21205',
  /** No loan matches the details. */
  NO_MATCH: '6101',
  /** The loan has changed since it was shown. */
  CHANGED: '-2',
  /** The loan was applied for in the app, so it must be confirmed there. */
  IS_ONLINE: '1102',
  /** The prioritised approval (`pal`) was used already. */
  APPROVAL_TAKEN: '5101',
  APPROVAL_EXPIRED: '5102',
  USERNAME_TAKEN: '-1',
  INVALID_CREDENTIAL: 'INVALID_CREDENTIAL',
  /** Too many wrong passwords. */
  USERNAME_LOCK: 'USERNAME_LOCK',
  ASK_AT_BRANCH: '2104',
} as const

/** Codes in `status.error`. */
export const STATUS_ERRORS = {
  /** The token of the request has expired, such as that of an identity check. */
  INVALID_TOKEN: 'INVALID_TOKEN',
  INVALID_LOAN_CODE: 'INVALID_LOAN_CODE',
  SIGN_UP_ERROR: 'SIGN_UP_ERROR',
  LN_ACCT_ALREADY_REGISTERED: 'LN_ACCT_ALREADY_REGISTERED',
  CONTACT_CS_FOR_DISABLED_LOAN: 'CONTACT_CS_FOR_DISABLED_LOAN',
  /** The customer has made the maximum number of payment codes for today. */
  REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR: 'REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR',
} as const

/** Codes in `code`, for responses without an envelope. */
export const ANSWER_CODES = {
  WRONG_CODE: '400',
  EXPIRED_CODE: '401',
  TOO_MANY_REQUESTS: '429',
  PROTECTED_FILE: '5000',
} as const

/** Why a referral code is refused. The lender may have more codes. */
export const REFERRAL_REFUSALS = { UNKNOWN: '1101', SAME_PERSON: '1102' } as const

/** Result codes of the requests behind a document link. */
export enum ResultCode {
  SUCCESS = 0,
  AUTHENTICATION_FAILED = 1003,
  EMPTY_DATA = 1004,
  DEEP_LINK_EXPIRED = 1005,
  UPLOAD_FAILED = 1006,
  SYSTEM_ERROR = 4001,
}

/** Result codes of the referral programme. */
export enum ResponseCode {
  SUCCESS = 0,
  PARAM_IS_INVALID = 1001,
  PARAM_IS_BLANK = 1002,
  ACCESS_TOKEN_EXPIRED = 1003,
  EMPTY_DATA = 1004,
  LINK_EXPIRED = 1005,
  SYSTEM_ERROR = 4001,
}

export const IdvConstants = {
  /** Compare it in lower case. */
  PASS: 'pass',
  FAIL: 'fail',
  /** The service that checks the identity card. */
  DA: 'DA',
  INVALID_TOKEN: '1',
} as const
