/**
 * Keys of the key-value store. They and the form of their values outlive an update of the app. A flag is the text
 * "TRUE" while it is set, and is removed to clear it.
 */
export const STORAGES = {
  STORAGE_FIRST_TIME_LOAD_TNC: 'STORAGE_FIRST_TIME_LOAD_TNC',
  /** The submitted application. It opens the loan offer, so only `helpers/applicationRecord` reads and writes it. */
  LOAN_APPLICATION_DATA: 'LOAN_APPLICATION_DATA',
  ZOLVA_TUTORIAL: 'ZOLVA_TUTORIAL',
  /** "en" or "tc" */
  STORAGE_LANGUAGE: 'STORAGE_LANGUAGE',
  BIOMETRIC_LOGIN: 'BIOMETRIC_LOGIN',
  PROMPT_BIOMETRY_AFTER_LOGIN: 'PROMPT_BIOMETRY_AFTER_LOGIN',
  PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN: 'PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN',
  /** The read flags of the inbox, a JSON list of `{ id, isRead }`. */
  NOTIFICATION_TUTORIAL: 'NOTIFICATION',
  /** ISO 8601, in UTC with milliseconds */
  LOGIN_TIME: 'LOGIN_TIME',
  /** "true" or "false" */
  ZOLVA_AMOUNT_SHOW: 'ZOLVA_AMOUNT_SHOW',
  APP_VERSION: 'APP_VERSION',
  CMS_HEADER_VERSION: 'CMS_HEADER_VERSION',
  /** "N/A" when there was none */
  CMS_PREVIOUS_HEADER_VERSION: 'CMS_PREVIOUS_HEADER_VERSION',
  RESET_BIOMETRY: 'RESET_BIOMETRY',
  PROMPT_REENABLE_BIOMETRY: 'PROMPT_REENABLE_BIOMETRY',
  /** "true" */
  MGM_CONSENT: 'MGM_CONSENT',
  /** The referral code of a loan-offer customer. */
  STL_CRN: 'STL_CRN',
  /** "ENABLED" or "DISABLED": the push permission as last seen. */
  NOTIFICATION_STATUS: 'NOTIFICATION_STATUS',
  REPAYMENT_TUTORIAL: 'REPAYMENT_TUTORIAL',
  /** "TRUE" or "FALSE" */
  ENABLE_CLARITY: 'ENABLE_CLARITY',
  /** The notice for blocked networks, JSON with one text for each language. */
  VPN_ALERT: 'VPN_ALERT',
  ACCOUNT_SETTING_TUTORIAL: 'ACCOUNT_SETTING_TUTORIAL',
  /** A JSON list of ids. */
  SPECIAL_NOTICE_READ_ID_LIST: 'SPECIAL_NOTICE_READ_ID_LIST',
} as const

/** The tables of the content cache. */
export const SQLITE_TABLE = {
  CAROUSEL_IMAGES: 'CAROUSEL_IMAGES',
  LANGUAGE_JSON: 'LANGUAGE_JSON',
  NATIONALITIES: 'NATIONALITIES',
  DISTRICTS: 'DISTRICTS',
  REPAYMENT_CAROUSEL_IMAGES: 'REPAYMENT_CAROUSEL_IMAGES',
} as const
