/** What the lender has read from the photo of the identity card. */
export type RecognisedCard = {
  surname?: string
  givenname?: string
  chineseSurname?: string
  chineseGivenname?: string
  /** With a hyphen before the check character. */
  customerId?: string
  gender?: string
  /** YYYY-MM-DD */
  dob?: string | null
  /** Whether the applicant is a permanent resident. */
  hkpr?: boolean | null
  customerType?: string | null
  /** The id of the identity check. */
  ecoTrxId?: string
  /** "-1" if nothing could be read. */
  resultStatus?: string
}

/** The submitted application whose identity check is repeated, and the token that permits it. */
export type RetakeSecret = {
  referenceNo: string
  token: string
  /** How the applicant was identified last. TU: by identity card and selfie. IAMSMART: by iAM Smart. */
  lastIdvMethod?: string
}

/** The request that submits a repeated identity check. */
export type RetakeRequest = {
  referenceNo: string
  token: string
  ecoAuthToken: string
  ecoTrxId?: string | null
  iamSmartInstalled: boolean
  idvSessionId?: string | null
  iamSmartTrxId?: string | null
  retakeIdvApplicationRequest: {
    surname?: string
    givenname?: string
    chineseSurname?: string
    chineseGivenname?: string
    customerId: string
    /** YYYY-MM-DD */
    dob?: string
    gender?: string
    hkpr: 'yes' | 'no'
  }
}
