import dayjs, { type ConfigType } from 'dayjs'
import { parseOrUndefined, record, text } from '@/core/shapes'
import { RESUME_APP } from '@/core/tables/resume'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { storage } from '@/platform/storage'

/** What the device remembers of the unfinished application that it saved last. */
export type ResumeStatus = {
  /** There is one. */
  status: boolean
  /** ISO 8601 */
  createDate: string
  expireDate: string
  isExistingCust: boolean
  isZolvaUser: boolean
  /** A keyed hash of the applicant's identity card and mobile number. */
  userInfo: string
  resumeFormId: string
}

/** Anything else is no marker, and makes way for the next. */
const resumeStatus = record<ResumeStatus>({ userInfo: text })

const DEFAULT_EXPIRY_DAYS = 30

/** What this device remembers of an unfinished application; null when there is none. */
export async function getResumeApplStatus(): Promise<ResumeStatus | null> {
  try {
    return parseOrUndefined(resumeStatus, JSON.parse((await storage.get(RESUME_APP)) || 'null')) ?? null
  } catch (error) {
    captureExceptionToSentry(error)
    return null
  }
}

type NewMarker = Pick<ResumeStatus, 'isExistingCust' | 'isZolvaUser'> & {
  /** Now, unless it is given. */
  createDate?: Date | string | null
  /** So many days after the creation, unless it is given. */
  expireDate?: Date | string | null
  expiryDays?: number | null
  userInfo?: string | null
  resumeFormId?: string | null
}

export async function saveResumeStatus(marker: NewMarker) {
  const { createDate, expireDate, expiryDays, isExistingCust, isZolvaUser, userInfo, resumeFormId } = marker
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

export const clearResumeStatus = () => storage.remove(RESUME_APP).catch(captureExceptionToSentry)

/** The same time of day, so many calendar days later. */
export const addDays = (date: Date, days: number) => dayjs(date).add(days, 'day').toDate()

/** The start of the clock hour, in milliseconds since 1970. */
export const normalizeToHour = (time: ConfigType) => dayjs(time).startOf('hour').valueOf()
