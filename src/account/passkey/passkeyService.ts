import type { SysConfigEntry } from '@/core/content/appUpdate'
import { answerTo } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { anything, flag, optional, record, rowsOf, text, words, type Shape } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { PasskeyRecord } from '@/platform/passkeys'

const { auth, common, webAuth } = API_PATHS.mobile

const configuration = rowsOf(record<SysConfigEntry>({ key: text, enabled: optional(flag) }))

/** The calls about a customer's own passkey answer without the usual envelope. */
const ask = <Data>(path: string, token: string, body: object, holds: Shape<Data>, options?: RequestOptions) =>
  answerTo(HttpService().post(path, body, options, token), holds, 'bare')

export const PasskeyService = {
  /** The question for a login, as JSON. */
  echo: () => answerTo(HttpService().post(auth.echo), record({ value: words })),
  config: () => answerTo(HttpService().post(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' })), configuration),
  register: (token: string, hkid: string, dob: string) =>
    ask(webAuth.register, token, { hkid, dob }, record({ nonce: words })),
  registerStart: (token: string, nonce: string) =>
    ask(webAuth.registerStart, token, { nonce }, record<PasskeyRecord>({})),
  registerFinish: (created: PasskeyRecord, token: string) =>
    ask(webAuth.registerFinish, token, { createResult: JSON.stringify(created) }, anything, { commits: true }),
  registerDetect: (token: string) => ask(webAuth.registerDetect, token, {}, anything),
}
