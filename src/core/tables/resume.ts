import { STORAGES } from './storageKeys'

/** The storage key of the resume marker. */
export const RESUME_APP = STORAGES.RESUME_APP

/** The marker of a device that has no unfinished application. */
export const DEFAULT_RESUME_PAYLOAD = {
  status: false,
  createDate: '',
  expireDate: '',
  isExistingCust: false,
  isZolvaUser: false,
  userInfo: '',
  resumeFormId: '',
}

/** A resumed application waits in forms whose names begin so, until the customer goes on with it. */
export const RESUME_TEMP_PREFIX = 'TEMP_'

/** Whose application it is: a new customer's, an existing customer's or an account holder's. */
export const RESUME_FLOW = {
  NORMAL: 'RESUME_NORMAL_FLOW',
  EXISTING: 'RESUME_EXISTING_FLOW',
  ZOLVA: 'RESUME_ZOLVA_FLOW',
} as const

export type ResumeFlow = (typeof RESUME_FLOW)[keyof typeof RESUME_FLOW]

/** How the resume began. */
export const RESUME_APPLICATION_FLOW = {
  NONE: 'NONE',
  BANNER_RESUME_FLOW: 'BANNER_RESUME_FLOW',
  HKID_RESUME_FLOW: 'HKID_RESUME_FLOW',
  ZOLVA_RESUME_FLOW: 'ZOLVA_RESUME_FLOW',
  PUSH_RESUME_FLOW: 'PUSH_RESUME_FLOW',
} as const

/** What the gateway says of an application that is to be resumed. */
export const RESUME_APPLICATION_PROGRESS = {
  EXPIRED: 'EXPIRED',
  COMPLETED: 'COMPLETED',
  VALID: 'VALID',
  INVALID_HASH: 'INVALID_HASH',
  RECORD_NOT_FOUND: 'RECORD_NOT_FOUND',
} as const

/** What the app tells the gateway of it. */
export const RESUME_APPLICATION_STATUS = {
  PENDING: 'PENDING',
  REJECTED: 'REJECTED',
  RESUMED: 'RESUMED',
  ARCHIVED: 'ARCHIVED',
  RESUME_COMPLETED: 'RESUME_COMPLETED',
} as const

// Action types that wake a workflow.
export const UPDATED_RESUME_APP_STATUS_SAGA = 'UPDATED_RESUME_APP_STATUS_SAGA'
export const CHECK_RESUME_APP_PROGRESS_SAGA = 'CHECK_RESUME_APP_PROGRESS_SAGA'
