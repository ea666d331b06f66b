/** An HTTP response whose body is still unchecked. */
export type GatewayReply = {
  status: number
  /** Header names are in lower case. */
  headers: Record<string, string>
  /** Unchecked: pass the reply to `toAnswer`. */
  data: unknown
  method?: string
  path?: string
  /** The caller must show this refusal (see `callerShowsRefusal`). */
  isShown?: false
}

export type RequestOptions = {
  /** Show no alert if the request fails, except that the phone is offline. */
  silent?: boolean
  timeoutInMs?: number
  /** The caller shows a refusal itself, because only it knows what it means. */
  callerShowsRefusal?: boolean
  /**
   * The request moves money, signs or submits something. Without an answer it may have been carried out: then `commit`
   * shows an alert instead of the client.
   */
  commits?: boolean
  /** Send no `Authorization` header, even with a token. */
  noAuth?: boolean
}
