import type { SysConfigEntry } from '@/core/content/appUpdate'
import { answerTo, type Answer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { anything, flag, optional, record, rowsOf, text, when, words, type Shape } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { PasskeyRecord } from '@/platform/passkeys'

const { auth, common, webAuth } = API_PATHS.mobile

const configuration = rowsOf(record<SysConfigEntry>({ key: text, enabled: optional(flag) }))

/** An empty answer says that nothing came of it. */
const something = when((given): given is NonNullable<unknown> => !!given)

/** The calls about a customer's own passkey answer without the usual envelope. */
const ask = <Data>(path: string, token: string, body: object, holds: Shape<Data>, options?: RequestOptions) =>
  answerTo(HttpService().post(path, body, options, token), holds, 'bare')

export const PasskeyService = {
  /** The question for a login, as JSON. */
  echo: () => answerTo(HttpService().post(auth.echo), record({ value: words }), 'status'),
  config: () =>
    answerTo(HttpService().post(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' })), configuration, 'data'),
  register: (token: string, hkid: string, dob: string) =>
    ask(webAuth.register, token, { hkid, dob }, record({ nonce: words }), { tellsRefusal: true }),
  registerStart: (token: string, nonce: string) =>
    ask(webAuth.registerStart, token, { nonce }, record<PasskeyRecord>({})),
  registerFinish: (created: PasskeyRecord, token: string) =>
    ask(webAuth.registerFinish, token, { createResult: JSON.stringify(created) }, something, { commits: true }),
  /** Whether the customer has one. Every reply but a yes means no, also one that makes no sense. */
  async registerDetect(token: string): Promise<Answer<boolean>> {
    const answer = await ask(webAuth.registerDetect, token, {}, anything)
    if (answer.outcome === 'good') return { ...answer, data: ['true', '1'].includes(String(answer.data)) }
    return answer.isTold ? answer : { outcome: 'good', data: false }
  },
}
