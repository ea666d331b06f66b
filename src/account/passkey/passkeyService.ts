import type { SysConfigEntry } from '@/core/content/appUpdate'
import { toAnswer, type Answer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import {
  anything,
  flag,
  optional,
  record,
  validItemsOf,
  text,
  fromGuard,
  nonBlankText,
  type Shape,
} from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { PasskeyRecord } from '@/platform/passkeys'

const { auth, common, webAuth } = API_PATHS.mobile

const configuration = validItemsOf(record<SysConfigEntry>({ key: text, enabled: optional(flag) }))

/** An empty answer says that nothing came of it. */
const something = fromGuard((given): given is NonNullable<unknown> => !!given)

/** The calls about a customer's own passkey answer without the usual envelope. */
const ask = <Data>(path: string, token: string, body: object, holds: Shape<Data>, options?: RequestOptions) =>
  toAnswer(HttpService().post(path, body, options, token), holds, 'bare')

export const PasskeyService = {
  /** The question for a login, as JSON. */
  echo: () => toAnswer(HttpService().post(auth.echo), record({ value: nonBlankText }), 'status'),
  config: () =>
    toAnswer(HttpService().post(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' })), configuration, 'data'),
  register: (token: string, hkid: string, dob: string) =>
    ask(webAuth.register, token, { hkid, dob }, record({ nonce: nonBlankText }), { callerShowsRefusal: true }),
  registerStart: (token: string, nonce: string) =>
    ask(webAuth.registerStart, token, { nonce }, record<PasskeyRecord>({})),
  registerFinish: (created: PasskeyRecord, token: string) =>
    ask(webAuth.registerFinish, token, { createResult: JSON.stringify(created) }, something, { commits: true }),
  /** Whether the customer has one. Every reply but a yes means no, also one that makes no sense. */
  async registerDetect(token: string): Promise<Answer<boolean>> {
    const answer = await ask(webAuth.registerDetect, token, {}, anything)
    if (answer.outcome === 'good') return { ...answer, data: ['true', '1'].includes(String(answer.data)) }
    return answer.isShown ? answer : { outcome: 'good', data: false }
  },
}
