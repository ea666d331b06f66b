/** What was read from the identity card. */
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
  hkpr?: boolean | null
  customerType?: string | null
  ecoTrxId?: string
  /** "-1": nothing could be read. */
  resultStatus?: string
}

/** The application for which the customer verifies the identity once more. */
export type RetakeSecret = {
  referenceNo: string
  token: string
  /** TU: card and selfie. IAMSMART: iAM Smart. */
  lastIdvMethod?: string
}

export type RetakeApplication = {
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
