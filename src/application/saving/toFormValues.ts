import { getDistrictNameByLang, getEnglishDistrictNames, type DistrictAndArea } from '@/core/helpers/addresses'
import { booleanConvert, checkShouldShowEmploymentDetail, formatDate, formatHKID } from '@/core/helpers/formats'
import type { ApplicationForms } from '@/core/records/application'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import type { DistrictList } from '@/core/reference/districtSlice'
import type { Nationality, Option } from '@/core/reference/optionSlice'
import {
  employmentStatusDropDown,
  toFormValue,
  maritalMapper,
  maritalStatusDropDown,
  repaymentTermsDropDown,
  residenceTypeDropDown,
  type Choice,
} from '@/core/tables/choices'
import { expandAbbreviations } from '@/forms/address/shortenAddress'
import type { LanguageCode } from '@/i18n/translator'
import type { toApplicationRequest } from './toApplicationRequest'

type Value = string | number | null | undefined
type RequestFields = ReturnType<typeof toApplicationRequest>

/**
 * An unfinished application as the lender returns it: the fields of `toApplicationRequest` and some more.
 * `loanAmountRequired` is called `loanAmount` here.
 */
export type ResumeApplicationRecord = {
  [Name in Exclude<keyof RequestFields, 'loanAmountRequired' | 'hkpr'>]?: Value
} & {
  loanAmount?: Value
  hkpr?: boolean | string | null
  /** The number of the identity card, with a hyphen before its check character. */
  customerId?: string | null
  mobile?: string | null
  formId?: string | null
  /** The name of the step that was saved last. */
  stepName?: string
  createdDate?: string
  resumeAppExpiryDate?: string
  /** The application can no longer be resumed. */
  submissionDateExpired?: boolean
  /** `AP`: the application can only be resumed after a login. */
  appsRefNumType?: string
  ecoTrxId?: string | null
  idvSessionId?: string | null
  iamSmartTrxId?: string | null
  isIAMSmartFlow?: boolean
  formFillingResponse?: FormFillingRecord | null
}

/** The lists that turn the lender's codes into labels, and the language of the labels. */
export type ReferenceLists = {
  language: LanguageCode
  nationalities: Nationality[]
  industryList: Option[]
  occupationList: Option[]
  positionList: Option[]
  districtList: DistrictList
  /** Whether the lender has promotions. Otherwise the promotion code is left out. */
  promoCodeAvailable: boolean
}

/** The lender doesn't return these forms, or returns their answers for another form. */
type NotReturned = 'declarationValues' | 'maritalValues'

/** Requires every field of the other forms. A missing one would be lost when an application is resumed. */
type Returned = {
  [Section in Exclude<keyof ApplicationForms, NotReturned>]: {
    [Field in keyof Required<ApplicationForms[Section]>]: ApplicationForms[Section][Field]
  }
}

/** The names of all fields in these forms. */
export type ApplicationFieldName = { [Section in keyof Returned]: keyof Returned[Section] }[keyof Returned]

const text = (value: Value) => String(value ?? '')
const number = (value: Value) => (value === undefined || value === null || value === '' ? undefined : Number(value))
const address = (value: Value) => expandAbbreviations(text(value))

/** Every saved home address has at least one of these fields. */
const HOME = [
  'residentialRoom',
  'residentialFloor',
  'residentialBlock',
  'residentialStreetNo',
  'residentialBuilding',
  'residentialStreet',
  'residentialDistrict',
] as const

/**
 * Converts an unfinished application from the lender to the values of its forms, one record for each form. `lists` turn
 * the lender's codes into labels. Don't change the order of the fields here: the summary shows them in the same order.
 */
export function toFormValues(record: ResumeApplicationRecord, lists: ReferenceLists): Returned {
  const profile: FormFillingRecord =
    (record.isIAMSmartFlow && record.formFillingResponse?.hkid && record.formFillingResponse) || {}
  // iAM Smart's data fills in forms that weren't saved yet. In a saved form, a field that the applicant has emptied
  // stays empty.
  const profileNames = record.surname ? {} : profile
  const profileHome = HOME.some(part => record[part]) ? {} : profile
  const [idNum = '', checksum = ''] = formatHKID(text(profile.hkid || record.customerId)).split('-')
  const maritalStatus = text(record.maritalStatus || profile.maritalStatus)
  const employmentStatus = toFormValue(employmentStatusDropDown, text(record.employmentStatus))
  const contact = {
    mobilePhoneNo: text(record.mobile),
    emailAddress: text(record.email),
    // Without these consents nothing would have been saved.
    noRelationToThirdParty: true,
    thirdPartyIsNotCharged: true,
    isAgreeTerms: true,
  }

  return {
    mgmValues: { referralCode: text(record.mgmCrn) || undefined },
    // Logged-in customers enter their identity card in the first step too.
    zolvaContactValues: { hkid: { idNum, checksum }, ...contact },
    contactValues: {
      ...contact,
      marketingOptOut: {
        mail: record.mailPromotion === 'yes',
        phone: record.phonePromotion === 'yes',
        email: record.emailPromotion === 'yes',
        sms: record.smsPromotion === 'yes',
      },
    },
    loanValues: {
      loanAmount: text(record.loanAmount),
      ...toTenor(text(record.repaymentTerms), text(record.repaymentTermsOther)),
    },
    hkidValues: {
      englishSurname: text(profile.englishSurname || record.surname),
      englishGivenName: text(profile.englishGivenName || record.givenname),
      chineseSurname: text(record.chineseSurname || profileNames.chineseSurname),
      chineseGivenName: text(record.chineseGivenname || profileNames.chineseGivenName),
      dob: formatDate(text(record.dob || profile.dob)),
      hkid: { idNum, checksum },
      gender: text(record.gender || profile.gender),
      permResident: booleanConvert(record.hkpr) === 'yes' ? 'Y' : 'N',
    },
    personalValues: {
      maritalStatus: findChoice(maritalStatusDropDown, maritalMapper[maritalStatus] ?? maritalStatus.toLowerCase()),
      nationality: toNationality(text(record.nationality), lists),
    },
    promotionsValues: { promoCode: (lists.promoCodeAvailable && text(record.promoCode)) || undefined },
    expenseValues: {
      repaymentExpenses: number(record.totalMonthlyLoanRepaymentAmount),
      essentialLiving: number(record.monthlyEssentialLivingExpense),
    },
    residentialValues: {
      flatOrRoom: text(record.residentialRoom || profileHome.residentialRoom),
      floor: text(record.residentialFloor || profileHome.residentialFloor),
      blockOrTower: address(record.residentialBlock) || text(profileHome.residentialBlock),
      streetOrRoadNo: text(record.residentialStreetNo || profileHome.residentialStreetNo),
      estateOrGarden: address(record.residentialBuilding) || text(profileHome.residentialEstateName),
      streetOrRoad: address(record.residentialStreet) || text(profileHome.residentialStreet),
      districtAndArea: toDistrictAndArea(text(record.residentialArea), text(record.residentialDistrict), lists),
      residenceType: record.residenceType
        ? toFormValue(residenceTypeDropDown, text(record.residenceType))
        : findChoice(residenceTypeDropDown, profileHome.residenceType),
      residentialPhoneNo: text(record.residentialPhone || profileHome.homePhone),
    },
    occupationValues: {
      employmentStatus,
      monthlyIncome: text(record.income),
      employmentDetail: checkShouldShowEmploymentDetail(employmentStatus)
        ? toEmploymentDetail(record, lists)
        : undefined,
    },
    employmentValues: {
      companyName: text(record.nameOfCompany),
      officeTel: text(record.officePhone),
      officeRoom: text(record.officeRoom),
      officeFloor: text(record.officeFloor),
      officeBlock: address(record.officeBlock),
      officeBuilding: address(record.officeBuilding),
      officeStreetNo: text(record.officeStreetNo),
      officeStreet: address(record.officeStreet),
      officeDistrictAndArea:
        record.officeArea && record.officeDistrict
          ? toDistrictAndArea(text(record.officeArea), text(record.officeDistrict), lists)
          : undefined,
    },
  }
}

/** Months that the list doesn't offer are in a field of their own. */
function toTenor(months: string, otherMonths: string) {
  const isListed = !months || repaymentTermsDropDown.some(({ value }) => value === months)
  return isListed ? { repayTenor: months, othersTenor: otherMonths } : { repayTenor: 'other', othersTenor: months }
}

/**
 * Returns the value if it is one of the choices. Otherwise returns '', so that the applicant chooses: iAM Smart has
 * other codes.
 */
const findChoice = (choices: readonly Choice[], wanted: Value) =>
  choices.find(({ value }) => value === wanted)?.value ?? ''

/** Without the list there is no name. But the code must stay, because the next save sends it. */
function toNationality(code: string, { nationalities }: ReferenceLists): Nationality | undefined {
  if (nationalities.length) return nationalities.find(({ value }) => value === code)
  return code ? { value: code, displayOrder: 0, nameEn: '', nameTc: '', nameSc: '' } : undefined
}

/** Returns the same names as the district picker, in the app's language. */
function toDistrictAndArea(
  area: string,
  district: string,
  { districtList, language }: ReferenceLists,
): DistrictAndArea {
  const names = getEnglishDistrictNames(area, district, districtList)
  const row = districtList[area]?.find(({ districtCode }) => districtCode === district)
  return {
    district: getDistrictNameByLang(language, area),
    area: language === 'tc' ? row?.districtDescriptionChi : names.areaEN,
    districtValue: area || undefined,
    areaValue: district || undefined,
    ...names,
  }
}

function toEmploymentDetail({ industry, occupation, position }: ResumeApplicationRecord, lists: ReferenceLists) {
  const labelOf = (code: Value, options: Option[]) => {
    if (!code) return null
    const option = options.find(({ key }) => key === code)
    return (lists.language === 'tc' ? option?.val1 : option?.val2) ?? ''
  }
  return {
    industry: labelOf(industry, lists.industryList),
    occupation: labelOf(occupation, lists.occupationList),
    position: labelOf(position, lists.positionList),
    industryValue: text(industry),
    occupationValue: text(occupation),
    positionValue: text(position),
  }
}
