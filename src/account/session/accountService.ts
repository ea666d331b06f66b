import type { LoginPayload, RecoveryRequest, RegistrationDetails, SignInResult } from '@/account/types'
import type { ForgotPasswordResetInfo } from '@/account/zolvaState'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService, type ApiResponse, type RequestOptions } from '@/core/gateway/httpService'
import { getPushToken } from '@/core/helpers/pushToken'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { API_PATHS } from '@/core/tables/paths'

const { auth, user } = API_PATHS.mobile

/** What the gateway says of somebody who registers, or who has forgotten how to log in. */
export type IdentityCheck = { resultStatus?: string; otpPrefix?: string; tempJwtToken?: string; mobile?: string }

async function ask<T>(path: string, body?: object, token?: string, options?: RequestOptions) {
  return judge<T>((await HttpService().post<T>(path, body, options, token)).data)
}

/** What does not come in the gateway's envelope did not come from the gateway, and counts as refused. */
const judge = <T>(answer?: Partial<ApiResponse<T | null>>): ApiResponse<T | null> => ({
  status: answer?.status ?? { status: 502 },
  data: answer?.data ?? null,
})

/** Birthdays travel as the first moment of their day in UTC, wherever the phone is. */
const toBirthday = (dob: string) => new Date(dob.replaceAll('/', '-').slice(0, 10))

const recovery = ({ customerId, loanAccountNo, mobile, dob, username, forgotUsername }: RecoveryRequest) =>
  ask<IdentityCheck>(auth.verifySignUp, {
    customerId,
    loanAccountNo,
    mobile,
    dob: toBirthday(dob),
    username,
    forgotUsername,
  })

/** The gateway's side of the account area. Each answers with the gateway's reply, good or refused. */
export const AccountService = {
  async zolvaLogin({ username, password, passkey }: LoginPayload) {
    const device = DeviceInfoService()
    const [{ uuid, deviceModel, appVersion }, system, fcmToken] = await Promise.all([
      device.getDeviceInfo(),
      device.getOsInfo(),
      getPushToken(),
    ])
    const phone = { fcmToken: fcmToken ?? '', deviceId: uuid, deviceModel, ...system, appVersion }
    return ask<SignInResult>(auth.signIn, { ...(passkey ? { passkey } : { username, password }), ...phone })
  },
  zolvaLogout: (token: string, options?: RequestOptions) => ask(user.signOut, {}, token, options),
  getZolvaUserInfo: (token: string) => ask<{ userInfo?: ZolvaUserInfo } | null>(user.info, {}, token),

  verifySignUp: ({
    loanAccountNo,
    customerId,
    dob,
    mobile,
  }: Pick<RegistrationDetails, 'loanAccountNo' | 'customerId' | 'dob' | 'mobile'>) =>
    ask<IdentityCheck>(auth.verifySignUp, { loanAccountNo, customerId, dob: toBirthday(dob), mobile }),
  zolvaSignUp: (details: RegistrationDetails) =>
    ask<{ resultStatus?: string }>(auth.signUp, { ...details, dob: toBirthday(details.dob) }),
  verifyForgetPassword: recovery,
  verifyForgetUsername: recovery,
  forgotPasswordReset: ({
    dob,
    mobile,
    password,
    rePassword,
    tempJwtToken,
    username,
  }: Pick<ForgotPasswordResetInfo, 'dob' | 'mobile' | 'tempJwtToken' | 'username'> & {
    password: string
    rePassword: string
  }) =>
    ask<{ resultStatus?: string }>(auth.forgotPasswordReset, {
      dob: toBirthday(dob),
      mobile,
      password,
      rePassword,
      tempJwtToken,
      username,
    }),
  zolvaVerifyCurrentPassword: (request: { username: string; currentPassword: string }, token: string) =>
    ask(user.verifyCurrentPassword, request, token),
  zolvaResetPassword: (request: { oldPassword: string; newPassword: string }, token: string) =>
    ask(user.changePassword, request, token),
  zolvaSkipChangePassword: (token: string) => ask(user.skipPasswordChange, {}, token),
}
