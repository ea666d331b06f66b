import type { SysConfigEntry } from '@/core/content/appUpdate'
import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { common } = API_PATHS.mobile

export const ResumeApplicationService = {
  getResumeExpiryDays: async () =>
    (await HttpService().post<SysConfigEntry[]>(fillPath(common.sysConfigWithType, { type: 'RESUME_APPLICATION' })))
      .data,
}
