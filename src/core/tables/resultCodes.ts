/** `data.resultStatus` of application, retake and loan-offer calls. */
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

export const IdvConstants = {
  /** Compared in any letter case. */
  PASS: 'pass',
  FAIL: 'fail',
  /** Asks for the result of the card check. */
  DA: 'DA',
  INVALID_TOKEN: '1',
} as const
