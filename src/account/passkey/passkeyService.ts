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
import type { PasskeyJson } from '@/platform/passkeys'

const { auth, common, webAuth } = API_PATHS.mobile

const configuration = validItemsOf(record<SysConfigEntry>({ key: text, enabled: optional(flag) }))

/** Accepts every answer except an empty one or `false`, which mean failure. */
const nonEmptyAnswer = fromGuard((given): given is NonNullable<unknown> => !!given)

/** Sends a request about the customer's passkey. The response has no envelope. */
const ask = <Data>(path: string, token: string, body: object, shape: Shape<Data>, options?: RequestOptions) =>
  toAnswer(HttpService().post(path, body, options, token), shape, 'bare')

/** The requests for creating passkeys and logging in with them. */
export const PasskeyService = {
  /** Returns the challenge for a passkey login, as JSON. */
  echo: () => toAnswer(HttpService().post(auth.echo), record({ value: nonBlankText }), 'status'),
  /** Returns the lender's settings for passkeys. */
  config: () =>
    toAnswer(HttpService().post(fillPath(common.sysConfigWithType, { type: 'PASS_KEY' })), configuration, 'data'),
  /** Checks the customer's identity and returns a nonce for the one-time password. */
  register: (token: string, hkid: string, dob: string) =>
    ask(webAuth.register, token, { hkid, dob }, record({ nonce: nonBlankText }), { callerShowsRefusal: true }),
  /** Returns the options for creating a passkey. A one-time password must have verified the nonce. */
  registerStart: (token: string, nonce: string) =>
    ask(webAuth.registerStart, token, { nonce }, record<PasskeyJson>({})),
  /** Registers a passkey that the phone has created. */
  registerFinish: (created: PasskeyJson, token: string) =>
    ask(webAuth.registerFinish, token, { createResult: JSON.stringify(created) }, nonEmptyAnswer, { commits: true }),
  /**
   * Returns whether the customer has a passkey. Every answer other than `true` or `1` means no, even a malformed one.
   */
  async registerDetect(token: string): Promise<Answer<boolean>> {
    const answer = await ask(webAuth.registerDetect, token, {}, anything)
    if (answer.outcome === 'good') return { ...answer, data: ['true', '1'].includes(String(answer.data)) }
    return answer.isShown ? answer : { outcome: 'good', data: false }
  },
}
