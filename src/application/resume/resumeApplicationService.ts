import type { ResumeApplicationRecord } from '@/application/saving/fromLender'
import type { SysConfigEntry } from '@/core/content/appUpdate'
import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { RESUME_APPLICATION_PROGRESS, RESUME_APPLICATION_STATUS } from '@/core/tables/resume'
import type { ResumeRequest } from './resumeApplicationSlice'

const { common, resumeApplication } = API_PATHS.mobile

export type ResumeProgress = keyof typeof RESUME_APPLICATION_PROGRESS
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
  getResumeApplicationInfo: async (body: ResumeRequest['body']) =>
    (await HttpService().post<ResumeApplicationRecord | null>(resumeApplication.getResumeApplication, body)).data,
  /** Who is logged in proves it with the account's token, and everybody else with that of a one-time password. */
  updatedResumeApplicationStatus: async (
    body: StatusChange & { countryCode: string; token?: string },
    accountToken?: string,
  ) => {
    const path = resumeApplication.updateResumeApplicationStatus
    // An account holder reads that the login was taken over. Others learn of a failure from the screen.
    return (await HttpService().post<boolean>(path, body, { silent: !accountToken }, accountToken)).data
  },
  getResumeExpiryDays: async () =>
    (await HttpService().post<SysConfigEntry[]>(fillPath(common.sysConfigWithType, { type: 'RESUME_APPLICATION' })))
      .data,
  checkResumeApplicationProgress: async (body: { formId: string; token: string }, silent?: boolean) =>
    (
      await HttpService().post<{ progress: ResumeProgress } | null>(
        resumeApplication.checkResumeApplicationProgress,
        body,
        { silent },
      )
    ).data,
}
