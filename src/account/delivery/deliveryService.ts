import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { anything } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { updateEmail, updateReceivingMethod } = API_PATHS.mobile.user.statement

export const DeliveryService = {
  updateEmail: (request: { email: string }, token: string) =>
    answerTo(HttpService().post(updateEmail, request, {}, token), anything),
  updateOption: (request: { email: string; option: string }, token: string) =>
    answerTo(HttpService().post(updateReceivingMethod, request, {}, token), anything),
}
