import type { SysConfigEntry } from '@/core/content/appUpdate'
import { toAnswer, type Answer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { anything, flag, optional, record, validItemsOf, text, fromGuard, nonBlankText, type Shape } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { PasskeyRecord } from '@/platform/passkeys'

const { auth, common, webAuth } = API_PATHS.mobile

const configuration = validItemsOf(record<SysConfigEntry>({ key: text, enabled: optional(flag) }))

/** Accepts every answer but an empty one, which means failure. */
const something = fromGuard((given): given is NonNullable<unknown> => !!given)

/** Sends a request about the customer's passkey. Its answer comes without the usual envelope. */
const ask = <Data>(path: string, token: string, body: object, shape: Shape<Data>, options?: RequestOptions) =>
  toAnswer(HttpService().post(path, body, options, token), shape, 'bare')

export const PasskeyService = {
  /** Returns the challenge for a passkey login, as JSON. */
  echo: () => toAnswer(HttpService().post(auth.echo), record({ value: nonBlankText }), 'status'),
  config: () =>
    toAnswer(HttpService().post(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' })), configuration, 'data'),
  register: (token: string, hkid: string, dob: string) =>
    ask(webAuth.register, token, { hkid, dob }, record({ nonce: nonBlankText }), { callerShowsRefusal: true }),
  registerStart: (token: string, nonce: string) =>
    ask(webAuth.registerStart, token, { nonce }, record<PasskeyRecord>({})),
  registerFinish: (created: PasskeyRecord, token: string) =>
    ask(webAuth.registerFinish, token, { createResult: JSON.stringify(created) }, something, { commits: true }),
  /**
   * Returns whether the customer has a passkey. Every other answer than `true` or `1` means no, even a malformed one.
   */
  async registerDetect(token: string): Promise<Answer<boolean>> {
    const answer = await ask(webAuth.registerDetect, token, {}, anything)
    if (answer.outcome === 'good') return { ...answer, data: ['true', '1'].includes(String(answer.data)) }
    return answer.isShown ? answer : { outcome: 'good', data: false }
  },
}
