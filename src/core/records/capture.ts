/** One picture of the identity card or of the customer, as the capture modules hand it over. */
export type Capture = {
  /** May be broken into lines. */
  base64Str: string
  fileName: string
  type: string
  sdkVersion: string
  /** Of identity cards: the year of their issue. */
  hkidVersion?: string
  custom?: unknown
}
