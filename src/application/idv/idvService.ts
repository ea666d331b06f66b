import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'

const { authenticateRetakeIdvRequest } = API_PATHS.mobile

export type RetakePermission = { resultStatus?: string; lastIdvMethod?: string }

export const IdvService = () => ({
  /** Whether a link may open the identity check of a sent application once more. */
  authenticateRetakeIdv: (link: { referenceNo: string; token: string }) =>
    HttpService().post<RetakePermission | undefined>(authenticateRetakeIdvRequest, link, { silent: true }),
})
