/** What the lender's codes mean that the app tells apart. They stand in `data.resultStatus`, */
export const LoanApplicationConstants = {
  RESULT_STATUS_OK: '0',
  RESULT_STATUS_INVALID_APPLICATION: '1',
  /** The token of the link is wrong or has expired. */
  RESULT_STATUS_INVALID_TOKEN: '2',
} as const

export const ErrorConstants = {
  /** The temporary token of a loan confirmation or of a registration has expired. */
  INVALID_TEMP_JWT: 'INVALID_TEMP_JWT',
} as const

export const RESULT_CODES = {
  /** Too many have asked in a short time. */
  RETRY_LATER: '21205',
  /** The details that were given fit no loan. */
  NO_MATCH: '6101',
  /** The loan has changed since it was shown. */
  CHANGED: '-2',
  /** The loan was applied for in the app, and is confirmed there. */
  IS_ONLINE: '1102',
  /** An approval that was sent out beforehand. */
  APPROVAL_TAKEN: '5101',
  APPROVAL_EXPIRED: '5102',
  USERNAME_TAKEN: '-1',
  INVALID_CREDENTIAL: 'INVALID_CREDENTIAL',
  /** Too many wrong passwords. */
  USERNAME_LOCK: 'USERNAME_LOCK',
  ASK_AT_BRANCH: '2104',
} as const

/** or beside the status, in words. */
export const ERROR_WORDS = {
  /** What the call was about has ended. */
  INVALID_TOKEN: 'INVALID_TOKEN',
  INVALID_LOAN_CODE: 'INVALID_LOAN_CODE',
  SIGN_UP_ERROR: 'SIGN_UP_ERROR',
  LN_ACCT_ALREADY_REGISTERED: 'LN_ACCT_ALREADY_REGISTERED',
  CONTACT_CS_FOR_DISABLED_LOAN: 'CONTACT_CS_FOR_DISABLED_LOAN',
  /** So many payment codes a day. */
  REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR: 'REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR',
} as const

/** The `code` of an answer without an envelope. */
export const ANSWER_CODES = {
  WRONG_CODE: '400',
  EXPIRED_CODE: '401',
  TOO_MANY_REQUESTS: '429',
  /** Nobody can open the file without its password. */
  PROTECTED_FILE: '5000',
} as const

/** Why a friend's code doesn't count. The lender may have others. */
export const REFERRAL_REFUSALS = { UNKNOWN: '1101', SAME_PERSON: '1102' } as const

/** How the calls behind a document link are answered. */
export enum ResultCode {
  SUCCESS = 0,
  AUTHENTICATION_FAILED = 1003,
  EMPTY_DATA = 1004,
  DEEP_LINK_EXPIRED = 1005,
  UPLOAD_FAILED = 1006,
  SYSTEM_ERROR = 4001,
}

/** How the calls of the referral programme are answered. */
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
  /** Compared in any letter case. */
  PASS: 'pass',
  FAIL: 'fail',
  /** Asks for the result of the card check. */
  DA: 'DA',
  INVALID_TOKEN: '1',
} as const
