import type { FormFillingRecord } from '@/core/records/iamSmart'
import type { ResumeApplicationRecord } from '@/core/records/resume'
import type { DistrictList } from '@/core/reference/districtSlice'
import type { Nationality, Option } from '@/core/reference/optionSlice'
import {
  employmentStatusDropDown,
  fromDbValue,
  repaymentTermsDropDown,
  residenceTypeDropDown,
} from '@/core/tables/choices'
import {
  CONTACT_FORM,
  EMPLOYMENT_FORM,
  EXPENSE_FORM,
  HKID_FORM,
  LOAN_FORM,
  OCCUPATION_FORM,
  PERSONAL_FORM,
  PROMO_FORM,
  RESIDENTIAL_FORM,
} from '@/core/tables/formNames'
import { RESUME_FLOW, RESUME_TEMP_PREFIX, type ResumeFlow } from '@/core/tables/resume'
import type { LanguageCode } from '@/i18n/translator'
import { getDistrictNameByLang, getEnglishNames, type DistrictAndArea } from './addresses'
import { booleanConvert, checkShouldShowEmploymentDetail, formatDate, formatHKID } from './formats'
import { getAllowedForms } from './sections'

export type ResumeLists = {
  flow?: ResumeFlow
  language: LanguageCode
  nationalities: Nationality[]
  industryList: Option[]
  occupationList: Option[]
  positionList: Option[]
  districtList: DistrictList
  promoCodeAvailable: boolean
}

type Value = string | number | null | undefined

const text = (value: Value) => String(value ?? '')
const number = (value: Value) => (value === undefined || value === null || value === '' ? undefined : Number(value))

/**
 * The forms of an unfinished application as the gateway keeps it, as far as the applicant had come. They go under
 * temporary names, so that what is in the real forms stays until the applicant goes on with this application.
 */
export function mapBackendToBulkPayload(record: ResumeApplicationRecord, lists: ResumeLists) {
  // It fills in what the gateway's record lacks.
  const profile: FormFillingRecord =
    (record.isIAMSmartFlow && record.formFillingResponse?.hkid && record.formFillingResponse) || {}

  const forms = {
    [EXPENSE_FORM]: {
      repaymentExpenses: number(record.totalMonthlyLoanRepaymentAmount),
      essentialLiving: number(record.monthlyEssentialLivingExpense),
    },
    [RESIDENTIAL_FORM]: {
      flatOrRoom: text(record.residentialRoom || profile.residentialRoom),
      floor: text(record.residentialFloor || profile.residentialFloor),
      blockOrTower: text(record.residentialBlock || profile.residentialBlock),
      streetOrRoadNo: text(record.residentialStreetNo || profile.residentialStreetNo),
      estateOrGarden: text(record.residentialBuilding || profile.residentialEstateName),
      streetOrRoad: text(record.residentialStreet || profile.residentialStreet),
      districtAndArea: toDistrictAndArea(record.residentialArea, record.residentialDistrict, lists),
      residenceType: record.residenceType
        ? fromDbValue(residenceTypeDropDown, record.residenceType)
        : text(profile.residenceType),
      residentialPhoneNo: text(record.residentialPhone || profile.homePhone),
    },
    [CONTACT_FORM]: {
      mobilePhoneNo: text(record.mobile),
      emailAddress: text(record.email),
      noRelationToThirdParty: true,
      thirdPartyIsNotCharged: true,
      isAgreeTerms: true,
      marketingOptOut: {
        mail: record.mailPromotion === 'yes',
        phone: record.phonePromotion === 'yes',
        email: record.emailPromotion === 'yes',
        sms: record.smsPromotion === 'yes',
      },
    },
    [LOAN_FORM]: {
      loanAmount: text(record.loanAmount),
      ...toTenor(text(record.repaymentTerms), text(record.repaymentTermsOther)),
    },
    [HKID_FORM]: toHkidForm(record, profile),
    [PERSONAL_FORM]: toPersonalForm(record, profile, lists.nationalities),
    [PROMO_FORM]: { promoCode: (lists.promoCodeAvailable && record.promoCode) || undefined },
    [OCCUPATION_FORM]: toOccupationForm(record, lists),
    [EMPLOYMENT_FORM]: {
      companyName: text(record.nameOfCompany),
      officeTel: text(record.officePhone),
      officeRoom: text(record.officeRoom),
      officeFloor: text(record.officeFloor),
      officeBlock: text(record.officeBlock),
      officeBuilding: text(record.officeBuilding),
      officeStreetNo: text(record.officeStreetNo),
      officeStreet: text(record.officeStreet),
      officeDistrictAndArea:
        record.officeArea && record.officeDistrict
          ? toDistrictAndArea(record.officeArea, record.officeDistrict, lists)
          : undefined,
    },
  }

  const allowed = getAllowedForms(lists.flow ?? RESUME_FLOW.NORMAL, record.stepName)
  return Object.fromEntries(
    Object.entries(forms)
      .filter(([form]) => allowed.has(form))
      .map(([form, values]) => [RESUME_TEMP_PREFIX + form, { values: withoutAbsent(values) }] as const)
      .filter(([, { values }]) => Object.keys(values).length > 0),
  )
}

/** Months that the list doesn't offer stand in a field of their own. */
function toTenor(months: string, otherMonths: string) {
  const isListed = !months || repaymentTermsDropDown.some(({ value }) => value === months)
  return isListed ? { repayTenor: months, othersTenor: otherMonths } : { repayTenor: 'other', othersTenor: months }
}

const withoutAbsent = (values: object): Record<string, unknown> =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined))

type Code = string | null | undefined

/** Named as the district sheet would name it now. */
function toDistrictAndArea(area: Code, district: Code, { districtList, language }: ResumeLists): DistrictAndArea {
  const names = getEnglishNames(area, district, districtList)
  const row = districtList[area ?? '']?.find(({ districtCode }) => districtCode === district)
  return {
    district: getDistrictNameByLang(language, area),
    area: language === 'tc' ? row?.districtDescriptionChi : names.areaEN,
    districtValue: area ?? undefined,
    areaValue: district ?? undefined,
    ...names,
  }
}

function toHkidForm(record: ResumeApplicationRecord, profile: FormFillingRecord) {
  const [idNum, checksum] = formatHKID(text(profile.hkid || record.customerId)).split('-')
  return {
    englishSurname: text(profile.englishSurname || record.surname),
    englishGivenName: text(profile.englishGivenName || record.givenname),
    chineseSurname: text(record.chineseSurname || profile.chineseSurname),
    chineseGivenName: text(record.chineseGivenname || profile.chineseGivenName),
    dob: formatDate(record.dob || profile.dob),
    hkid: { idNum, checksum },
    gender: text(record.gender || profile.gender),
    permResident: booleanConvert(record.hkpr) === 'yes' ? 'Y' : 'N',
  }
}

function toPersonalForm(record: ResumeApplicationRecord, profile: FormFillingRecord, nationalities: Nationality[]) {
  return {
    salutation: text(record.salutation),
    maritalStatus: text(record.maritalStatus || profile.maritalStatus).toLowerCase(),
    nationality:
      record.nationality && nationalities.length > 0
        ? nationalities.find(({ value }) => value === record.nationality)
        : record.nationality,
    customerType: text(record.customerType),
    ecoTrxId: text(record.ecoTrxId),
    idvTrxId: text(record.idvTrxId),
    idvSessionId: text(record.idvSessionId),
    iamSmartTrxId: text(record.iamSmartTrxId),
    authAccessToken: text(record.authAccessToken),
    stepName: text(record.stepName),
    currentStep: text(record.currentStep),
    previousStep: text(record.previousStep),
  }
}

function toOccupationForm(record: ResumeApplicationRecord, lists: ResumeLists) {
  const employmentStatus = fromDbValue(employmentStatusDropDown, record.employmentStatus)
  const describe = (code: Code, options: Option[]) => {
    if (!code) return null
    const option = options.find(({ key }) => key === code)
    return (lists.language === 'tc' ? option?.val1 : option?.val2) ?? ''
  }
  return {
    employmentStatus,
    monthlyIncome: text(record.income),
    employmentDetail: checkShouldShowEmploymentDetail(employmentStatus)
      ? {
          industry: describe(record.industry, lists.industryList),
          occupation: describe(record.occupation, lists.occupationList),
          position: describe(record.position, lists.positionList),
          industryValue: text(record.industry),
          occupationValue: text(record.occupation),
          positionValue: text(record.position),
        }
      : undefined,
  }
}
