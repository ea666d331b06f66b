import type { Nationality } from '@/core/reference/optionSlice'

/** The number of a Hong Kong identity card, and its check character. */
export type HkidValue = { idNum: string; checksum: string }

type Contact = {
  mobilePhoneNo?: string
  emailAddress?: string
  noRelationToThirdParty?: boolean
  thirdPartyIsNotCharged?: boolean
  isAgreeTerms?: boolean
}

/**
 * Beware: `district` is the large area, and `area` the district in it. Each has its label as chosen, its code
 * (`…Value`) and its English name (`…EN`).
 */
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

/** The thirteen forms of a loan application. Missing fields aren't filled in yet. */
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
    /** Y or N: relatives who work for the lender. */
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
