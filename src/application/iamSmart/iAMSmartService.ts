import { toAnswer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService } from '@/core/gateway/httpService'
import { anything, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { iamSmartProfileShape } from './profileFields'

const { iAMSmart } = API_PATHS.mobile

type FormInfoRequest = {
  /** The code from the link by which iAM Smart returned. */
  openId: string
  /** The form id of the running application. Null if it has none yet. */
  formRefNo: string | null
  /** The reference number of the submitted application whose identity check is repeated. Otherwise empty. */
  referenceNo: string
  iamSmartInstalled: boolean
}

/** The saga shows why a request failed. The next screen would cover an alert of the HTTP client. */
const silent = true

async function sendFormInfoRequest(request: FormInfoRequest) {
  const device = await DeviceInfoService().getApplicationDevice()
  return HttpService().post(iAMSmart.getIAMSmartFormInfo, { ...request, custId: null, ...device }, { silent })
}

export const IAMSmartService = {
  /** Requests the ticket with which the iAM Smart app fills in a form. */
  getIAMSmartTicketId: () =>
    toAnswer(HttpService().post(iAMSmart.getIAMSmartTicketId, { formNum: '', formDesc: '' }, { silent }), nonBlankText),
  /** Asks the lender whether iAM Smart is disabled. If so, the data is truthy. */
  getIAMSmartDisabledStatus: () => toAnswer(HttpService().post(iAMSmart.getIAMSmartDisabledStatus), anything, 'data'),
  /** Requests the personal data that the applicant has shared in iAM Smart. */
  getIAMSmartFormInfo: (request: FormInfoRequest) =>
    toAnswer(sendFormInfoRequest(request), iamSmartProfileShape, 'status'),
}
