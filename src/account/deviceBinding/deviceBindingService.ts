import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { ifGiven, record, when, words } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { UnbindRequest } from './deviceBindingSlice'

type Asked = Omit<UnbindRequest, 'whenSuccess' | 'whenFailed'>

/** The first answer: a nonce, to which a code can be sent in place of the customer's number. */
const recognised = record({ nonce: words })
/** The second answer: another nonce would mean that the account is still bound. */
const freed = ifGiven(record({ nonce: when((given): given is undefined => !given) }))

export const DeviceBindingService = {
  unbind: ({ username, passkey, custId, dob, nonce }: Asked) =>
    answerTo<{ nonce?: string } | undefined>(
      HttpService().post(API_PATHS.mobile.auth.unbind, { username, passkey, custId, dob, nonce }),
      nonce ? freed : recognised,
    ),
}
