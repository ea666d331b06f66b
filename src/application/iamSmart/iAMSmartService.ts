import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService } from '@/core/gateway/httpService'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { API_PATHS } from '@/core/tables/paths'

const { iAMSmart } = API_PATHS.mobile

type FormInfoRequest = {
  /** The code with which iAM Smart returned. */
  openId: string
  formRefNo: string | null
  /** Of the application whose identity check is retaken; else empty. */
  referenceNo: string
  iamSmartInstalled: boolean
}

export const IAMSmartService = {
  /** The ticket with which the iAM Smart app fills in a form. */
  getIAMSmartTicketId: async () =>
    (await HttpService().post<string | undefined>(iAMSmart.getIAMSmartTicketId, { formNum: '', formDesc: '' })).data,
  getIAMSmartDisabledStatus: () => HttpService().post<boolean>(iAMSmart.getIAMSmartDisabledStatus),
  async getIAMSmartFormInfo(request: FormInfoRequest) {
    const reply = await HttpService().post<FormFillingRecord>(iAMSmart.getIAMSmartFormInfo, {
      ...request,
      custId: null,
      ...(await DeviceInfoService().getApplicationDevice()),
    })
    return reply.data
  },
}
