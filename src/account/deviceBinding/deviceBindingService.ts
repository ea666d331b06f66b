import { toAnswer, type Answer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { optional, record, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { UnbindRequest } from './deviceBindingSlice'

type Asked = Omit<UnbindRequest, 'whenSuccess' | 'whenFailed'>

/** A code can be sent to it in place of the customer's number. */
const recognised = record({ nonce: nonBlankText })

export const DeviceBindingService = {
  /** Without a nonce it asks for one. With one that was proven the status says whether the account is free. */
  unbind({ username, passkey, custId, dob, nonce }: Asked): Promise<Answer<{ nonce: string } | undefined>> {
    const request = { username, passkey, custId, dob, nonce }
    const reply = HttpService().post(API_PATHS.mobile.auth.unbind, request, { callerShowsRefusal: true })
    return nonce ? toAnswer(reply, optional(recognised), 'status') : toAnswer(reply, recognised, 'data')
  },
}
