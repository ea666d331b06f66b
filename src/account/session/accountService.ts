import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'

const { user } = API_PATHS.mobile

/** The gateway's side of the account area. */
export const AccountService = {
  zolvaLogout: (token: string, options?: RequestOptions) => HttpService().post(user.signOut, {}, options, token),
}
