import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { optional, record, text } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { Applicant } from './customerSlice'

const { common } = API_PATHS.mobile

/** Requests what the lender knows about an applicant from earlier loans. */
export const CustomerService = {
  /** Asks the lender whether the applicant is a new or an existing customer. */
  verifyCustomerType: (applicant: Applicant & { ecoTrxId: string }) =>
    toAnswer(
      HttpService().post(common.verifyCustomerType, applicant),
      record({ customerType: optional(text) }),
      'data',
    ),
  /** Requests the lender's data about an existing customer. Its fields are unchecked. */
  getExistingCustomerInfo: (applicant: Applicant) =>
    toAnswer(
      HttpService().post(common.getExistingCustomerInfo, applicant),
      record<Record<string, unknown>>({}),
      'data',
    ),
}
