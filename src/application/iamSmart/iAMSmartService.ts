import { toAnswer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService } from '@/core/gateway/httpService'
import { anything, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { iamSmartProfile } from './profileFields'

const { iAMSmart } = API_PATHS.mobile

type FormInfoRequest = {
  /** The code with which iAM Smart returned. */
  openId: string
  formRefNo: string | null
  /** Of the application whose identity check is retaken; else empty. */
  referenceNo: string
  iamSmartInstalled: boolean
}

/** The workflow says why there is no answer: the next screen would cover the client's alert. */
const silent = true

async function sendFormInfoRequest(request: FormInfoRequest) {
  const device = await DeviceInfoService().getApplicationDevice()
  return HttpService().post(iAMSmart.getIAMSmartFormInfo, { ...request, custId: null, ...device }, { silent })
}

export const IAMSmartService = {
  /** The ticket with which the iAM Smart app fills in a form. */
  getIAMSmartTicketId: () =>
    toAnswer(HttpService().post(iAMSmart.getIAMSmartTicketId, { formNum: '', formDesc: '' }, { silent }), nonBlankText),
  getIAMSmartDisabledStatus: () => toAnswer(HttpService().post(iAMSmart.getIAMSmartDisabledStatus), anything, 'data'),
  getIAMSmartFormInfo: (request: FormInfoRequest) => toAnswer(sendFormInfoRequest(request), iamSmartProfile, 'status'),
}
