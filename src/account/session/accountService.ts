import type { LoginPayload, SuccessfulLogin } from '@/account/types'
import { toAnswer, type Answer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { decodeToken } from '@/core/gateway/token'
import { getPushToken } from '@/core/helpers/pushToken'
import type { InstallmentAccount, ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import {
  anything,
  numeric,
  flag,
  strictOptional,
  optional,
  record,
  validItemsOf,
  text,
  nonBlankText,
} from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { auth, user } = API_PATHS.mobile
const userInfo = record<ZolvaUserInfo>({
  username: optional(text),
  accountDetails: validItemsOf(
    record<ZolvaAccount>({
      account: nonBlankText,
      accountRawStatus: optional(text),
      lastLoginTime: optional(text),
      balanceModel: optional(
        record<NonNullable<ZolvaAccount['balanceModel']>>({
          balance: optional(numeric),
          availableCreditLimit: optional(numeric),
          creditLimit: optional(numeric),
          minPayAmount: optional(numeric),
          paymentDueDate: optional(text),
          lastPaymentDate: optional(text),
        }),
      ),
    }),
  ),
  installmentAccountDetails: optional(validItemsOf(record<InstallmentAccount>({ account: nonBlankText }))),
})

const holder = record({ userInfo: strictOptional(userInfo) })

const signIn = record({
  authenticated: optional(flag),
  jwt: optional(text),
  resultStatus: optional(text),
  deviceBound: optional(flag),
  passkeySupported: optional(flag),
})

/** The requests for logging in and out, and for the customer's accounts. */
export const AccountService = {
  /** Logs in and returns the access token. An answer without a readable token counts as refused. */
  async zolvaLogin({ username, password, passkey }: LoginPayload): Promise<Answer<SuccessfulLogin>> {
    const device = DeviceInfoService()
    const [{ uuid, deviceModel, appVersion }, system, fcmToken] = await Promise.all([
      device.getDeviceInfo(),
      device.getOsInfo(),
      getPushToken(),
    ])
    const phone = { fcmToken: fcmToken ?? '', deviceId: uuid, deviceModel, ...system, appVersion }
    const request = { ...(passkey ? { passkey } : { username, password }), ...phone }
    const answer = await toAnswer(HttpService().post(auth.signIn, request), signIn, 'status')
    if (answer.outcome !== 'good') return answer
    const { data } = answer
    const { authenticated = false, jwt = '', resultStatus: code } = data
    const claims = authenticated ? decodeToken(jwt) : undefined
    if (!claims) return { outcome: 'refused', code, data, isShown: false }
    const { exp: expiryTime, userName } = claims
    return { outcome: 'good', data: { ...data, authenticated, jwt, expiryTime, userName } }
  },
  /** Ends the session at the lender. To log out in the app, call `endSession`. */
  zolvaLogout: (token: string, options?: RequestOptions) =>
    toAnswer(HttpService().post(user.signOut, {}, options, token), anything),
  /**
   * Returns the customer's data with their accounts. `userInfo` is missing if they have no accounts. The whole payload
   * may be missing then.
   */
  getZolvaUserInfo: (token: string, options?: RequestOptions) =>
    toAnswer(HttpService().post(user.info, {}, options, token), given => holder(given ?? {}), 'status'),
}
