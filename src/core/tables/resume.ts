import { STORAGES } from './storageKeys'

export const RESUME_APP = STORAGES.RESUME_APP

/** The data in the Redux store while there is no unfinished application. */
export const DEFAULT_RESUME_PAYLOAD = {
  status: false,
  createDate: '',
  expireDate: '',
  isExistingCust: false,
  isZolvaUser: false,
  userInfo: '',
  resumeFormId: '',
}

/** Prefix of form ids. The answers of a resumed application wait in these forms until the customer continues it. */
export const RESUME_TEMP_PREFIX = 'TEMP_'

/** Whether the applicant is a new customer, an existing one, or one with an online account. */
export const RESUME_FLOW = {
  NORMAL: 'RESUME_NORMAL_FLOW',
  EXISTING: 'RESUME_EXISTING_FLOW',
  ZOLVA: 'RESUME_ZOLVA_FLOW',
} as const

export type ResumeFlow = (typeof RESUME_FLOW)[keyof typeof RESUME_FLOW]

export const RESUME_APPLICATION_FLOW = {
  NONE: 'NONE',
  BANNER_RESUME_FLOW: 'BANNER_RESUME_FLOW',
  HKID_RESUME_FLOW: 'HKID_RESUME_FLOW',
  ZOLVA_RESUME_FLOW: 'ZOLVA_RESUME_FLOW',
  PUSH_RESUME_FLOW: 'PUSH_RESUME_FLOW',
} as const

/** The gateway's answer about an application that is to be resumed. */
export const RESUME_APPLICATION_PROGRESS = {
  EXPIRED: 'EXPIRED',
  COMPLETED: 'COMPLETED',
  VALID: 'VALID',
  INVALID_HASH: 'INVALID_HASH',
  RECORD_NOT_FOUND: 'RECORD_NOT_FOUND',
} as const

/** The status that the app reports to the gateway. */
export const RESUME_APPLICATION_STATUS = {
  PENDING: 'PENDING',
  REJECTED: 'REJECTED',
  RESUMED: 'RESUMED',
  ARCHIVED: 'ARCHIVED',
  RESUME_COMPLETED: 'RESUME_COMPLETED',
} as const

// Action types that start a saga
export const UPDATED_RESUME_APP_STATUS_SAGA = 'UPDATED_RESUME_APP_STATUS_SAGA'
export const CHECK_RESUME_APP_PROGRESS_SAGA = 'CHECK_RESUME_APP_PROGRESS_SAGA'
