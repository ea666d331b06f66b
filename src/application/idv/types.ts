import type { ZolvaUserInfo } from '@/account/types'
import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { Nationality } from '@/core/reference/optionSlice'

/** An identity card: its number and its check character. */
export type HkidValue = { idNum: string; checksum: string }

type Contact = {
  mobilePhoneNo?: string
  emailAddress?: string
  noRelationToThirdParty?: boolean
  thirdPartyIsNotCharged?: boolean
  isAgreeTerms?: boolean
}

/** `district` is the large area. Labels as they were chosen, and their codes. */
type DistrictAndArea = {
  district?: string
  area?: string
  districtValue?: string
  areaValue?: string
  districtEN?: string
  areaEN?: string
}

export type HkidInfo = {
  englishSurname?: string
  englishGivenName?: string
  chineseSurname?: string
  chineseGivenName?: string
  hkid?: HkidValue
  /** YYYY/MM/DD */
  dob?: string
  gender?: string
  /** Y or N */
  permResident?: string
}

/** The thirteen forms of the application, each as far as it is filled. */
export type ApplicationForms = {
  zolvaContactValues: Contact & { hkid?: HkidValue }
  contactValues: Contact & { marketingOptOut?: { mail?: boolean; email?: boolean; sms?: boolean; phone?: boolean } }
  loanValues: { loanAmount?: number | string; repayTenor?: string; othersTenor?: string }
  residentialValues: {
    flatOrRoom?: string
    floor?: string
    blockOrTower?: string
    estateOrGarden?: string
    streetOrRoadNo?: string
    streetOrRoad?: string
    districtAndArea?: DistrictAndArea
    residenceType?: string
    residentialPhoneNo?: string
  }
  promotionsValues: { promoCode?: string }
  hkidValues: HkidInfo
  personalValues: { maritalStatus?: string; nationality?: Nationality }
  employmentValues: {
    companyName?: string
    officeRoom?: string
    officeFloor?: string
    officeBlock?: string
    officeBuilding?: string
    officeStreetNo?: string
    officeStreet?: string
    officeDistrictAndArea?: DistrictAndArea
    officeTel?: string
  }
  expenseValues: { repaymentExpenses?: number | string; essentialLiving?: number | string }
  declarationValues: object
  occupationValues: {
    employmentStatus?: string
    monthlyIncome?: number | string
    employmentDetail?: {
      industry?: string | null
      occupation?: string | null
      position?: string | null
      industryValue?: string
      occupationValue?: string
      positionValue?: string
    }
  }
  maritalValues: { maritalStatus?: string }
  mgmValues: { referralCode?: string }
}

/** The application as the steps hold it. */
export type PreviewContent = Partial<ApplicationForms> & {
  /** Complete at the final submission. */
  formStatus: 'incomplete' | 'complete'
  /** The route to resume at. */
  stepName?: string
  /** The account holder who is logged in. */
  zolva?:
    Pick<ZolvaUserInfo, 'surnameEn' | 'givenNameEn' | 'surnameCn' | 'givenNameChi' | 'sex' | 'accountDetails'> | false
}

export type SavedApplication = {
  resultStatus?: string
  formId?: string
  /** Once submitted. With the nonce it opens the application's later calls. */
  referenceNumber?: string
  nonce?: string
  nonceCreateDate?: string
  idvSessionId?: string | null
}

export type SaveRequest = PreviewContent & {
  showLoading?: boolean
  /** Finds out first whether the applicant is a customer already. */
  checkCustomerType?: boolean
  /** An account holder's save brings no customer type. */
  successCallback?: (saved: SavedApplication & { customerType?: string }) => void
  failureCallback?: () => void
}

export type PromoCodeResult = {
  /** valid or invalid */
  resultStatus: string
  campaignDescription?: string
  campaignDescriptionCN?: string
}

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

export type DocumentSubmission = {
  referenceNumber?: string
  /** They belong to an application that was just sent. */
  idvDocSubmission: boolean
  doc: UploadDocumentModel[]
  branchId?: string
  customerName?: string
  customerId?: string
  mobile?: string
  bestContactTime?: string
  successCallback?: () => void
}
