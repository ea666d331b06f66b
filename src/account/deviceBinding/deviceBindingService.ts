import { toAnswer, type Answer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { optional, record, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { UnbindRequest } from './deviceBindingSlice'

type Asked = Omit<UnbindRequest, 'whenSuccess' | 'whenFailed'>

/** The nonce identifies the customer when a one-time password is requested, in place of a mobile number. */
const recognised = record({ nonce: nonBlankText })

export const DeviceBindingService = {
  /**
   * Releases the account from its device if `nonce` has been verified by a one-time password. Without a nonce it only
   * returns one.
   */
  unbind({ username, passkey, custId, dob, nonce }: Asked): Promise<Answer<{ nonce: string } | undefined>> {
    const request = { username, passkey, custId, dob, nonce }
    const reply = HttpService().post(API_PATHS.mobile.auth.unbind, request, { callerShowsRefusal: true })
    return nonce ? toAnswer(reply, optional(recognised), 'status') : toAnswer(reply, recognised, 'data')
  },
}
