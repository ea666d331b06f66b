import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { optional, record, text } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { CreditLimitRequest } from './creditLimitReducers'

const { zolva } = API_PATHS.mobile

const receipt = record({ referenceNumber: optional(text) })

export const CreditLimitService = {
  increase: ({ loanAccountNo, requestedCreditLimit, contactNumber }: CreditLimitRequest, token: string) =>
    toAnswer(
      HttpService().post(
        zolva.increaseCreditLimit,
        { loanAccountNo, requestedCreditLimit, contactNumber },
        { commits: true },
        token,
      ),
      receipt,
      'status',
    ),
}
