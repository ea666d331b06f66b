import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { anything } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { updateEmail, updateReceivingMethod } = API_PATHS.mobile.user.statement

/** The requests for the e-mail address and the notification of new statements. */
export const DeliveryService = {
  updateEmail: ({ email }: { email: string }, token: string) =>
    toAnswer(HttpService().post(updateEmail, { email }, { commits: true }, token), anything),
  /** Saves how the customer is notified of new statements. `option` is a `StatementOption`. */
  updateOption: (request: { email: string; option: string }, token: string) =>
    toAnswer(HttpService().post(updateReceivingMethod, request, { commits: true }, token), anything),
}
