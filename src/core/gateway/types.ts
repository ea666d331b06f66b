/** The usual body of a response. `SuccessRule` explains how to recognise a refusal. */
export type ApiResponse<Data = unknown> = { status: { status: number; error?: string }; data: Data }

/** The body of responses about document links and the referral programme. `code` 0 is a success. */
export type CodeResponse<Data = unknown> = { code: number; data?: Data }

/** An HTTP response whose body is still unchecked. */
export type GatewayReply = {
  status: number
  /** Header names are in lower case. */
  headers: Record<string, string>
  /** Unchecked: pass the reply to `toAnswer`. */
  data: unknown
  method?: string
  path?: string
  /** False if the caller must show this refusal (see `callerShowsRefusal`). */
  isShown?: false
}

export type RequestOptions = {
  /** Shows no alert if the request fails, except that the phone is offline. */
  silent?: boolean
  timeoutInMs?: number
  /**
   * If the lender refuses the request, the caller shows why, and the client shows no alert. Uploads and downloads
   * ignore this.
   */
  callerShowsRefusal?: boolean
  /**
   * The request moves money, signs or submits something. If no answer comes, it may have been carried out. So the
   * client shows no alert then, and leaves that to `commit`. Downloads ignore this.
   */
  commits?: boolean
  /** Sends no `Authorization` header, even if a token is given. */
  noAuth?: boolean
}
