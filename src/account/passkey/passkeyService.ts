import type { SysConfigEntry } from '@/core/content/appUpdate'
import { HttpService, type ApiResponse } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { PasskeyRecord } from '@/platform/passkeys'

const { auth, common, webAuth } = API_PATHS.mobile

/** The calls about a customer's own passkey answer without the usual envelope. */
async function ask<T>(path: string, token: string, body?: object) {
  return (await HttpService().post<T, 'bare'>(path, body, undefined, token)).data
}

export const PasskeyService = {
  /** The question for a login, as JSON. */
  echo: async () => (await HttpService().post<{ value?: string } | null>(auth.echo)).data,
  config: async () =>
    (await HttpService().post<SysConfigEntry[] | null>(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' }))).data,
  register: (token: string, hkid: string, dob: string) =>
    ask<{ nonce?: string } | null>(webAuth.register, token, { hkid, dob }),
  registerStart: (token: string, nonce: string) => ask<PasskeyRecord>(webAuth.registerStart, token, { nonce }),
  registerFinish: (created: PasskeyRecord, token: string) =>
    ask<Partial<ApiResponse> | null>(webAuth.registerFinish, token, { createResult: JSON.stringify(created) }),
  registerDetect: (token: string) => ask<unknown>(webAuth.registerDetect, token),
}
