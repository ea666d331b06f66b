import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { optional, record, text } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { Applicant } from './customerSlice'

const { common } = API_PATHS.mobile

/** What the lender knows of an applicant from earlier loans. */
export const CustomerService = {
  verifyCustomerType: (applicant: Applicant & { ecoTrxId: string }) =>
    toAnswer(
      HttpService().post(common.verifyCustomerType, applicant),
      record({ customerType: optional(text) }),
      'data',
    ),
  getExistingCustomerInfo: (applicant: Applicant) =>
    toAnswer(
      HttpService().post(common.getExistingCustomerInfo, applicant),
      record<Record<string, unknown>>({}),
      'data',
    ),
}
