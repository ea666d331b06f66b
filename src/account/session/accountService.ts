import type { LoginPayload, SignedIn } from '@/account/types'
import { answerTo, type Answer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { readToken } from '@/core/gateway/token'
import { getPushToken } from '@/core/helpers/pushToken'
import type { InstallmentAccount, ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import { anything, figure, flag, ifGiven, optional, record, rowsOf, text, words } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { auth, user } = API_PATHS.mobile
const userInfo = record<ZolvaUserInfo>({
  username: optional(text),
  accountDetails: rowsOf(
    record<ZolvaAccount>({
      account: words,
      accountRawStatus: optional(text),
      lastLoginTime: optional(text),
      balanceModel: optional(
        record<NonNullable<ZolvaAccount['balanceModel']>>({
          balance: optional(figure),
          availableCreditLimit: optional(figure),
          creditLimit: optional(figure),
          minPayAmount: optional(figure),
          paymentDueDate: optional(text),
          lastPaymentDate: optional(text),
        }),
      ),
    }),
  ),
  installmentAccountDetails: optional(rowsOf(record<InstallmentAccount>({ account: words }))),
})

const holder = record({ userInfo: ifGiven(userInfo) })

const signIn = record({
  authenticated: optional(flag),
  jwt: optional(text),
  resultStatus: optional(text),
  deviceBound: optional(flag),
  passkeySupported: optional(flag),
})

/** The gateway's side of the account area. Each answers with the gateway's reply, good or refused. */
export const AccountService = {
  /** Whoever is let in gets a token that can be read. Everybody else is refused. */
  async zolvaLogin({ username, password, passkey }: LoginPayload): Promise<Answer<SignedIn>> {
    const device = DeviceInfoService()
    const [{ uuid, deviceModel, appVersion }, system, fcmToken] = await Promise.all([
      device.getDeviceInfo(),
      device.getOsInfo(),
      getPushToken(),
    ])
    const phone = { fcmToken: fcmToken ?? '', deviceId: uuid, deviceModel, ...system, appVersion }
    const request = { ...(passkey ? { passkey } : { username, password }), ...phone }
    const answer = await answerTo(HttpService().post(auth.signIn, request), signIn, 'status')
    if (answer.outcome !== 'good') return answer
    const { data } = answer
    const { authenticated = false, jwt = '', resultStatus: code } = data
    const claims = authenticated ? readToken(jwt) : undefined
    if (!claims) return { outcome: 'refused', code, data, isTold: false }
    const { exp: expiryTime, userName } = claims
    return { outcome: 'good', data: { ...data, authenticated, jwt, expiryTime, userName } }
  },
  zolvaLogout: (token: string, options?: RequestOptions) =>
    answerTo(HttpService().post(user.signOut, {}, options, token), anything),
  /** `userInfo` is missing when the customer has no accounts, and with it perhaps all that stands around it. */
  getZolvaUserInfo: (token: string, options?: RequestOptions) =>
    answerTo(HttpService().post(user.info, {}, options, token), given => holder(given ?? {}), 'status'),
}
