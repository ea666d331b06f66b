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
  declarationValues: {
    /** Y or N, among the lender's own people. */
    anyRelatives?: string
    formerEmployee?: string
    promise?: boolean
    relatives?: { name?: string; type?: string }[]
  }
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
