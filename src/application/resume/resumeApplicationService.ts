import { iamSmartProfileShape } from '@/application/iamSmart/profileFields'
import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { anything, strictOptional, oneOf, optional, record, validItemsOf, text, type Infer } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { RESUME_APPLICATION_PROGRESS, type RESUME_APPLICATION_STATUS } from '@/core/tables/resume'
import type { ResumeRequest } from './resumeApplicationSlice'

const { common, resumeApplication } = API_PATHS.mobile

/**
 * Checks an unfinished application. Takes the identity card and the mobile number from the request, because the lender
 * may write them differently. Later requests need them exactly as they were verified.
 */
const unfinishedShape = ({ custId, mobileNo }: ResumeRequest['body']) =>
  record<ResumeApplicationRecord>({
    customerId: () => custId,
    mobile: () => mobileNo,
    formFillingResponse: optional(iamSmartProfileShape),
  })

const progressShape = optional(record({ progress: optional(oneOf(...Object.values(RESUME_APPLICATION_PROGRESS))) }))
export type ProgressReport = Infer<typeof progressShape>

type Status = keyof typeof RESUME_APPLICATION_STATUS

/**
 * What happens to the found application (fields ending in 1), and to the one that was being filled in meanwhile (2).
 */
export type StatusChange = {
  mobileNo: string | null
  /** With a hyphen before the check character. */
  custId: string | null
  formId1: string | null
  appResumeAppStatus1: Status | null
  formId2: string | null
  appResumeAppStatus2: Status | null
}

export const ResumeApplicationService = {
  /** Requests the applicant's unfinished application. The data is undefined if there is none. */
  getResumeApplicationInfo: (body: ResumeRequest['body'], silent?: boolean) =>
    toAnswer(
      HttpService().post(resumeApplication.getResumeApplication, body, { silent }),
      strictOptional(unfinishedShape(body)),
      'status',
    ),
  /**
   * Reports what happens to unfinished applications. Logged-in customers need `accountToken`, all others the token of a
   * one-time password in the body. Any JSON response without an HTTP error counts as good.
   */
  updatedResumeApplicationStatus: (
    body: StatusChange & { countryCode: string; token?: string },
    accountToken?: string,
  ) => {
    // With an account token, the HTTP client shows why a request failed: there may have been a login on another phone.
    // Otherwise the caller shows it.
    const options = { silent: !accountToken }
    const path = resumeApplication.updateResumeApplicationStatus
    return toAnswer(HttpService().post(path, body, options, accountToken), anything, 'data')
  },
  /** Requests the settings for resuming applications, such as for how many days it is possible. */
  getResumeExpiryDays: () =>
    toAnswer(
      HttpService().post(fillPath(common.sysConfigWithType, { type: 'RESUME_APPLICATION' })),
      validItemsOf(record({ key: text, val1: optional(text) })),
    ),
  /**
   * Asks the lender whether an unfinished application can still be resumed. `progress` is undefined if the app doesn't
   * know the lender's value.
   */
  checkResumeApplicationProgress: (body: { formId: string; token: string }, silent?: boolean) =>
    toAnswer(
      HttpService().post(resumeApplication.checkResumeApplicationProgress, body, { silent }),
      progressShape,
      'status',
    ),
}
