import dayjs, { type ConfigType } from 'dayjs'
import { parseOrUndefined, record, text } from '@/core/shapes'
import { RESUME_APP } from '@/core/tables/resume'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { storage } from '@/platform/storage'

/** What this phone remembers of the unfinished application that was saved last. */
export type ResumeStatus = {
  /** True if there is an unfinished application. */
  status: boolean
  /** ISO 8601, like `expireDate`. */
  createDate: string
  expireDate: string
  /** The applicant was an existing customer. */
  isExistingCust: boolean
  /** The applicant was logged in. */
  isZolvaUser: boolean
  /** The applicant's `hashApplicant`. Empty if unknown. */
  userInfo: string
  resumeFormId: string
}

/** A stored text without `userInfo` is invalid. It counts as missing, and the next save replaces it. */
const resumeStatus = record<ResumeStatus>({ userInfo: text })

const DEFAULT_EXPIRY_DAYS = 30

/**
 * Returns what this phone's storage has about the unfinished application. Returns null if there is nothing or it can't
 * be read.
 */
export async function getResumeApplStatus(): Promise<ResumeStatus | null> {
  try {
    return parseOrUndefined(resumeStatus, JSON.parse((await storage.get(RESUME_APP)) || 'null')) ?? null
  } catch (error) {
    captureExceptionToSentry(error)
    return null
  }
}

type NewResumeStatus = Pick<ResumeStatus, 'isExistingCust' | 'isZolvaUser'> & {
  /** Default: now. */
  createDate?: Date | string | null
  /** Default: `expiryDays` after the creation. */
  expireDate?: Date | string | null
  /** Default: 30. */
  expiryDays?: number | null
  userInfo?: string | null
  resumeFormId?: string | null
}

/**
 * Stores in this phone's storage that there is an unfinished application. Replaces the whole earlier record, so pass
 * all fields that must stay. Doesn't update the Redux store. Reports errors instead of throwing them.
 */
export async function saveResumeStatus(newStatus: NewResumeStatus) {
  const { createDate, expireDate, expiryDays, isExistingCust, isZolvaUser, userInfo, resumeFormId } = newStatus
  try {
    const created = createDate ? new Date(createDate) : new Date()
    const expires = expireDate ? new Date(expireDate) : addDays(created, expiryDays ?? DEFAULT_EXPIRY_DAYS)
    const status: ResumeStatus = {
      status: true,
      createDate: created.toISOString(),
      expireDate: expires.toISOString(),
      isExistingCust,
      isZolvaUser,
      userInfo: userInfo ?? '',
      resumeFormId: resumeFormId ?? '',
    }
    await storage.set(RESUME_APP, JSON.stringify(status))
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** Removes the unfinished application from this phone's storage. Reports errors instead of throwing them. */
export const clearResumeStatus = () => storage.remove(RESUME_APP).catch(captureExceptionToSentry)

/** Adds calendar days. The time of day stays the same, even if summer time begins or ends. */
export const addDays = (date: Date, days: number) => dayjs(date).add(days, 'day').toDate()

/** Returns the start of the hour, in milliseconds since 1970. */
export const normalizeToHour = (time: ConfigType) => dayjs(time).startOf('hour').valueOf()
