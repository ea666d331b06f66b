/** The gateway's answer: `status.status` is 200 when it handled the call; `data` is the call's own. */
export type ApiResponse<T = unknown> = {
  status: { status: number; error?: string }
  data: T
}

/** A reply as it came over the wire. */
export type GatewayReply<T = unknown> = {
  /** The HTTP status. */
  status: number
  /** Names in lower case. */
  headers: Record<string, string>
  data: ApiResponse<T>
  method?: string
  path?: string
}

export type RequestOptions = {
  /** No popup on failure, except that the device is offline. */
  silent?: boolean
  timeoutInMs?: number
  /** No `Authorization`, whatever token is given. */
  noAuth?: boolean
}
