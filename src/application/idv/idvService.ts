import { captureErrorWithExtraData, HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'

const { authenticateRetakeIdvRequest, idv } = API_PATHS.mobile

export type RetakePermission = { resultStatus?: string; lastIdvMethod?: string }

export const IdvService = () => ({
  /** Whether a link may open the identity check of a sent application once more. */
  authenticateRetakeIdv: (link: { referenceNo: string; token: string }) =>
    HttpService().post<RetakePermission | undefined>(authenticateRetakeIdvRequest, link, { silent: true }),
  healthCheck: async () => (await HttpService().post<boolean>(idv.healthCheck)).data.data,
})

/** Whether identities can be checked just now. */
export async function isIdvHealthy() {
  try {
    return await IdvService().healthCheck()
  } catch (error) {
    captureErrorWithExtraData(error)
    return false
  }
}
