import { toAnswer, type Answer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { optional, record, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { UnbindRequest } from './deviceBindingSlice'

type UnbindFields = Omit<UnbindRequest, 'whenSuccess' | 'whenFailed'>

/** The nonce stands for the customer's mobile number when a one-time password is requested. */
const recognised = record({ nonce: nonBlankText })

export const DeviceBindingService = {
  /**
   * Without a `nonce`: checks the customer's identity and returns a nonce for the one-time password. With a nonce that
   * the one-time password has verified: releases the account from its device.
   */
  unbind({ username, passkey, custId, dob, nonce }: UnbindFields): Promise<Answer<{ nonce: string } | undefined>> {
    const request = { username, passkey, custId, dob, nonce }
    const reply = HttpService().post(API_PATHS.mobile.auth.unbind, request, { callerShowsRefusal: true })
    return nonce ? toAnswer(reply, optional(recognised), 'status') : toAnswer(reply, recognised, 'data')
  },
}
