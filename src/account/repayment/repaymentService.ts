import type { SysConfigEntry } from '@/core/content/appUpdate'
import { HttpService, type ApiResponse } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { FpsCodeRequest, FpsCodeResult, RepaymentInfo } from './repaymentSlice'

const { zolva, common } = API_PATHS.mobile

type Reply<Data> = Promise<ApiResponse<Data | null> | undefined>

export const RepaymentService = {
  getRepaymentInfo: async (
    request: { loanAccountNoList: [string]; language: 'C'; submitTime: string },
    token: string,
  ): Reply<RepaymentInfo> =>
    (await HttpService().post<RepaymentInfo | null>(zolva.getRepaymentInfo, request, {}, token)).data,
  getFpsGenQRCode: async (request: FpsCodeRequest & { submitTime: string }, token: string): Reply<FpsCodeResult> =>
    (await HttpService().post<FpsCodeResult | null>(zolva.genFpsQrCodeStr, request, {}, token)).data,
  /** The least and the most that a code may carry. Anybody may ask. */
  getRepaymentSysConfig: async (): Reply<SysConfigEntry[]> =>
    (
      await HttpService().post<SysConfigEntry[] | null>(
        fillPath(common.sysConfigWithType, { type: 'REPAYMENT' }),
        {},
        {},
        'false',
      )
    ).data,
}
