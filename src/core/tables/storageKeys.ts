/**
 * Keys of the key-value store. Don't change them or the format of their values: stored data must survive an update of
 * the app. Unless noted, a flag is "TRUE" while it is set, and is removed to clear it.
 */
export const STORAGES = {
  STORAGE_FIRST_TIME_LOAD_TNC: 'STORAGE_FIRST_TIME_LOAD_TNC',
  /**
   * The submitted application. It opens the loan offer, so use only `helpers/applicationRecord` to read and write it.
   */
  LOAN_APPLICATION_DATA: 'LOAN_APPLICATION_DATA',
  ZOLVA_TUTORIAL: 'ZOLVA_TUTORIAL',
  /** "en" or "tc" */
  STORAGE_LANGUAGE: 'STORAGE_LANGUAGE',
  BIOMETRIC_LOGIN: 'BIOMETRIC_LOGIN',
  PROMPT_BIOMETRY_AFTER_LOGIN: 'PROMPT_BIOMETRY_AFTER_LOGIN',
  PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN: 'PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN',
  /** Which inbox messages were read: a JSON list of `{ id, isRead }`. */
  NOTIFICATION_TUTORIAL: 'NOTIFICATION',
  /** ISO 8601, in UTC with milliseconds */
  LOGIN_TIME: 'LOGIN_TIME',
  /** "true" or "false" */
  ZOLVA_AMOUNT_SHOW: 'ZOLVA_AMOUNT_SHOW',
  APP_VERSION: 'APP_VERSION',
  CMS_HEADER_VERSION: 'CMS_HEADER_VERSION',
  /** "N/A" if there was none */
  CMS_PREVIOUS_HEADER_VERSION: 'CMS_PREVIOUS_HEADER_VERSION',
  RESET_BIOMETRY: 'RESET_BIOMETRY',
  PROMPT_REENABLE_BIOMETRY: 'PROMPT_REENABLE_BIOMETRY',
  /** "true" */
  MGM_CONSENT: 'MGM_CONSENT',
  /** The referral code of the customer of an online loan. */
  STL_CRN: 'STL_CRN',
  STL_CRN_OWNER: 'STL_CRN_OWNER',
  /** "ENABLED" or "DISABLED": the push permission when it was last checked. */
  NOTIFICATION_STATUS: 'NOTIFICATION_STATUS',
  REPAYMENT_TUTORIAL: 'REPAYMENT_TUTORIAL',
  /** "TRUE" or "FALSE" */
  ENABLE_CLARITY: 'ENABLE_CLARITY',
  /** The message for blocked networks: JSON with texts for each language. */
  VPN_ALERT: 'VPN_ALERT',
  ACCOUNT_SETTING_TUTORIAL: 'ACCOUNT_SETTING_TUTORIAL',
  /** A JSON list of ids. */
  SPECIAL_NOTICE_READ_ID_LIST: 'SPECIAL_NOTICE_READ_ID_LIST',
  /** "true" or "false" */
  PASSKEY_REGISTERED: 'PASSKEY_REGISTERED',
  TEACHING_TIP: 'TeachingTip',
  /** The unfinished application that the home screen offers to resume, as JSON. */
  RESUME_APP: 'AppResume',
  CMS_VERSION: '@cmsVersion',
} as const

/**
 * Prefix, followed by "_" and the username: when the wait for the next passkey offer began, in milliseconds since 1970.
 * `passkeyReminder.ts` says when it begins.
 */
export const PASSKEY_PROMPTED_AT_PREFIX = 'PASSKEY_BINDING_PROMPTED_AT'
/**
 * Prefix, followed by the username: this customer has logged in on this phone before. Only the first login is followed
 * by an offer of the biometric one.
 */
export const BIOMETRY_PROMPTED_PREFIX = 'LAST_PROMPTED_WHEN_LOGIN_'

/** The keys that stay after a logout, beside those with a prefix below. A new key that must stay belongs here. */
const OUTLIVING: readonly string[] = [
  // About the phone, the app or the lender's content, not about a customer
  STORAGES.STORAGE_FIRST_TIME_LOAD_TNC,
  STORAGES.STORAGE_LANGUAGE,
  STORAGES.APP_VERSION,
  STORAGES.CMS_HEADER_VERSION,
  STORAGES.CMS_PREVIOUS_HEADER_VERSION,
  STORAGES.CMS_VERSION,
  STORAGES.NOTIFICATION_STATUS,
  STORAGES.ENABLE_CLARITY,
  STORAGES.VPN_ALERT,
  STORAGES.SPECIAL_NOTICE_READ_ID_LIST,
  // Shown once on each phone
  STORAGES.ZOLVA_TUTORIAL,
  STORAGES.REPAYMENT_TUTORIAL,
  STORAGES.ACCOUNT_SETTING_TUTORIAL,
  STORAGES.TEACHING_TIP,
  // Needed for a login by biometrics or passkey. Cleared when another customer logs in.
  STORAGES.BIOMETRIC_LOGIN,
  STORAGES.PROMPT_BIOMETRY_AFTER_LOGIN,
  STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN,
  STORAGES.PROMPT_REENABLE_BIOMETRY,
  STORAGES.RESET_BIOMETRY,
  STORAGES.PASSKEY_REGISTERED,
  // The landing page greets customers who have logged in before.
  STORAGES.LOGIN_TIME,
  // For the next login of the same customer: hidden amounts, read messages
  STORAGES.ZOLVA_AMOUNT_SHOW,
  STORAGES.NOTIFICATION_TUTORIAL,
  // Applications and referrals work without an account.
  STORAGES.LOAN_APPLICATION_DATA,
  STORAGES.RESUME_APP,
  STORAGES.STL_CRN,
  STORAGES.STL_CRN_OWNER,
  STORAGES.MGM_CONSENT,
]
/** Prefixes. 'phone.' marks the keys that belong to the phone itself. */
const OUTLIVING_BEGINNINGS = [PASSKEY_PROMPTED_AT_PREFIX, BIOMETRY_PROMPTED_PREFIX, 'phone.']

/** Returns whether a logout keeps what is stored with this key. */
export const outlivesLogout = (key: string) =>
  OUTLIVING.includes(key) || OUTLIVING_BEGINNINGS.some(beginning => key.startsWith(beginning))

/** The tables of the database that caches the lender's content. */
export const SQLITE_TABLE = {
  CAROUSEL_IMAGES: 'CAROUSEL_IMAGES',
  LANGUAGE_JSON: 'LANGUAGE_JSON',
  NATIONALITIES: 'NATIONALITIES',
  DISTRICTS: 'DISTRICTS',
  REPAYMENT_CAROUSEL_IMAGES: 'REPAYMENT_CAROUSEL_IMAGES',
} as const
