import type { SysConfigEntry } from '@/core/content/appUpdate'
import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { common } = API_PATHS.mobile

export const PasskeyService = {
  config: async () =>
    (await HttpService().post<SysConfigEntry[] | null>(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' }))).data,
}
