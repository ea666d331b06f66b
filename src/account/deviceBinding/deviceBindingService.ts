import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'
import type { UnbindRequest } from './deviceBindingSlice'

type Asked = Omit<UnbindRequest, 'whenSuccess' | 'whenFailed'>

export const DeviceBindingService = {
  unbind: async ({ username, passkey, custId, dob, nonce }: Asked) =>
    (
      await HttpService().post<{ nonce?: string } | null>(API_PATHS.mobile.auth.unbind, {
        username,
        passkey,
        custId,
        dob,
        nonce,
      })
    ).data,
}
