import { iamSmartProfile } from '@/application/iamSmart/profileFields'
import type { ResumeApplicationRecord } from '@/application/saving/fromLender'
import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { anything, strictOptional, oneOf, optional, record, validItemsOf, text, type Infer } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { RESUME_APPLICATION_PROGRESS, type RESUME_APPLICATION_STATUS } from '@/core/tables/resume'
import type { ResumeRequest } from './resumeApplicationSlice'

const { common, resumeApplication } = API_PATHS.mobile

/**
 * Card and number are those that were asked with, however the lender writes them: the number was proved so, and the lender is
 * told with both what becomes of the application.
 */
const unfinishedOf = ({ custId, mobileNo }: ResumeRequest['body']) =>
  record<ResumeApplicationRecord>({
    customerId: () => custId,
    mobile: () => mobileNo,
    formFillingResponse: optional(iamSmartProfile),
  })

const report = optional(record({ progress: optional(oneOf(...Object.values(RESUME_APPLICATION_PROGRESS))) }))
export type ProgressReport = Infer<typeof report>

type Status = keyof typeof RESUME_APPLICATION_STATUS

/** What becomes of the found application, and of the one that was running when it turned up. */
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
  /** Nothing when the lender has none of this applicant. */
  getResumeApplicationInfo: (body: ResumeRequest['body'], silent?: boolean) =>
    toAnswer(
      HttpService().post(resumeApplication.getResumeApplication, body, { silent }),
      strictOptional(unfinishedOf(body)),
      'status',
    ),
  /**
   * With the account's token for its holder, else with the token of a one-time password in the body. Whatever
   * the lender answers, it has heard.
   */
  updatedResumeApplicationStatus: (
    body: StatusChange & { countryCode: string; token?: string },
    accountToken?: string,
  ) => {
    // The client tells account holders why it failed: their login may have been taken over. Others read it on the screen.
    const options = { silent: !accountToken }
    const path = resumeApplication.updateResumeApplicationStatus
    return toAnswer(HttpService().post(path, body, options, accountToken), anything, 'data')
  },
  getResumeExpiryDays: () =>
    toAnswer(
      HttpService().post(fillPath(common.sysConfigWithType, { type: 'RESUME_APPLICATION' })),
      validItemsOf(record({ key: text, val1: optional(text) })),
    ),
  /** No progress when the lender has no word for it that the app knows. */
  checkResumeApplicationProgress: (body: { formId: string; token: string }, silent?: boolean) =>
    toAnswer(HttpService().post(resumeApplication.checkResumeApplicationProgress, body, { silent }), report, 'status'),
}
