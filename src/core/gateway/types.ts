/** The gateway's answer: `status.status` is 200 when it handled the call; `data` is the call's own. */
export type ApiResponse<T = unknown> = {
  status: { status: number; error?: string }
  data: T
}

/** How document links and the referral programme answer: 0 is good. */
export type CodeResponse<T = unknown> = { code: number; data?: T }

/** What may stand around an answer. One-time passwords and the like come bare. */
type Envelopes<T> = { usual: ApiResponse<T>; code: CodeResponse<T>; bare: T }
export type Envelope = keyof Envelopes<unknown>
export type Body<T, In extends Envelope> = Envelopes<T>[In]

/** A reply as it came over the wire. */
export type GatewayReply<T = unknown, In extends Envelope = 'usual'> = {
  /** The HTTP status. */
  status: number
  /** Names in lower case. */
  headers: Record<string, string>
  data: Body<T, In>
  method?: string
  path?: string
  /** It is a refusal of which whoever asked tells. */
  isTold?: false
}

export type RequestOptions = {
  /** No popup on failure, except that the device is offline. */
  silent?: boolean
  timeoutInMs?: number
  /** Whoever made it tells of a refusal, as only they know what it means. */
  tellsRefusal?: boolean
  /** It moves money, signs or sends. Without an answer it may be done, and `commit` says so in place of the client. */
  commits?: boolean
  /** No `Authorization`, whatever token is given. */
  noAuth?: boolean
}
