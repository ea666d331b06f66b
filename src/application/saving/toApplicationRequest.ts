import { booleanConvert, formatDateWithHyphen } from '@/core/helpers/formats'
import type { HkidValue } from '@/core/records/application'
import {
  convertDbValueByFieldValue,
  employmentStatusDropDown,
  maritalStatusDropDown,
  residenceTypeDropDown,
} from '@/core/tables/choices'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { shortenAddress, shortenBlock } from '@/forms/address/shortenAddress'
import type { PreviewContent } from './types'

export type ApplicationContent = PreviewContent & {
  customerType?: string
  /** Null until the lender has returned one. */
  formId?: string | null
}

/**
 * Returns undefined for an empty text. Replaces the curly apostrophes that phones type by straight ones, as in the
 * lender's records.
 */
const getFieldValueOrUndefined = (value: unknown) =>
  typeof value === 'string' ? value.replace(/[\u2018\u2019]/g, "'") || undefined : (value ?? undefined)

const definedFields = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, getFieldValueOrUndefined(value)]),
  ) as Partial<Fields>

const toNumber = (amount: number | string | undefined) =>
  amount === undefined || amount === '' ? undefined : Number(amount)

const joinHkid = ({ idNum, checksum }: HkidValue) => idNum + checksum

const shortenBlockName = (block: string | undefined) => shortenBlock(shortenAddress(block))

/**
 * Converts the answers of an application to the fields of the lender's request. Don't change the order of the fields
 * here: the multipart request sends them in the same order.
 */
export function toApplicationRequest(content: ApplicationContent) {
  const { contactValues, hkidValues, occupationValues, employmentValues, residentialValues, loanValues } = content
  const customer = content.zolva || undefined
  const contact = customer ? content.zolvaContactValues : contactValues
  const card = (customer && content.zolvaContactValues?.hkid) || hkidValues?.hkid
  const customerType = customer ? CUSTOMER_TYPE.EXISTING : content.customerType
  const { maritalStatus } =
    (customerType === CUSTOMER_TYPE.EXISTING ? content.maritalValues : content.personalValues) ?? {}
  const job = occupationValues?.employmentDetail
  const optOuts = contactValues?.marketingOptOut

  return {
    customerType,
    loanType: 'ploan',
    isLogin: booleanConvert(!!customer),
    ...definedFields({
      loanAmountRequired: loanValues?.loanAmount,
      repaymentTerms: loanValues?.repayTenor,
      repaymentTermsOther: loanValues?.othersTenor,
      salutation: undefined,
      surname: customer ? customer.surnameEn : hkidValues?.englishSurname,
      givenname: customer ? customer.givenNameEn : hkidValues?.englishGivenName,
      chineseSurname: customer ? customer.surnameCn : hkidValues?.chineseSurname,
      chineseGivenname: customer ? customer.givenNameChi : hkidValues?.chineseGivenName,
    }),
    customerId: card && joinHkid(card),
    dob: formatDateWithHyphen(hkidValues?.dob) || undefined,
    // The lender knows this of logged-in customers.
    maritalStatus: customer ? undefined : convertDbValueByFieldValue(maritalStatus, maritalStatusDropDown),
    ...definedFields({ mobile: contact?.mobilePhoneNo, email: contact?.emailAddress }),
    employmentStatus: customer
      ? undefined
      : convertDbValueByFieldValue(occupationValues?.employmentStatus, employmentStatusDropDown),
    ...definedFields({
      industry: job?.industryValue,
      occupation: job?.occupationValue,
      position: job?.positionValue,
      nameOfCompany: employmentValues?.companyName,
      officeRoom: employmentValues?.officeRoom,
      officeFloor: employmentValues?.officeFloor,
      officeBlock: shortenBlockName(employmentValues?.officeBlock),
      officeBuilding: shortenAddress(employmentValues?.officeBuilding),
      officeStreetNo: employmentValues?.officeStreetNo,
      officeStreet: shortenAddress(employmentValues?.officeStreet),
      officeArea: employmentValues?.officeDistrictAndArea?.districtValue,
      officeDistrict: employmentValues?.officeDistrictAndArea?.areaValue,
      officePhone: employmentValues?.officeTel,
    }),
    income: customer ? undefined : toNumber(occupationValues?.monthlyIncome),
    totalMonthlyLoanRepaymentAmount: toNumber(content.expenseValues?.repaymentExpenses) ?? 0,
    monthlyEssentialLivingExpense: toNumber(content.expenseValues?.essentialLiving) ?? 0,
    formId: content.formId,
    currentStep: 1,
    previousStep: 0,
    formStatus: content.formStatus,
    privacyDeclaration: 'no',
    noSignDeclaration: 'no',
    noChargeDeclaration: 'no',
    agreeAll: 'no',
    mailPromotion: booleanConvert(optOuts?.mail),
    emailPromotion: booleanConvert(optOuts?.email),
    smsPromotion: booleanConvert(optOuts?.sms),
    phonePromotion: booleanConvert(optOuts?.phone),
    loanAccountAfterLogin: customer?.accountDetails[0]?.account,
    ...definedFields({ gender: customer ? customer.sex : hkidValues?.gender }),
    hkpr: customer ? undefined : booleanConvert(hkidValues?.permResident),
    promoCode: content.promotionsValues?.promoCode,
    ...(customerType === CUSTOMER_TYPE.NEW && { nationality: content.personalValues?.nationality?.value }),
    mgmCrn: customerType === CUSTOMER_TYPE.EXISTING ? null : content.mgmValues?.referralCode,
    ...definedFields({
      residentialRoom: residentialValues?.flatOrRoom,
      residentialFloor: residentialValues?.floor,
      residentialBlock: shortenBlockName(residentialValues?.blockOrTower),
      residentialBuilding: shortenAddress(residentialValues?.estateOrGarden),
      residentialStreetNo: residentialValues?.streetOrRoadNo,
      residentialStreet: shortenAddress(residentialValues?.streetOrRoad),
      residentialArea: residentialValues?.districtAndArea?.districtValue,
      residentialDistrict: residentialValues?.districtAndArea?.areaValue,
    }),
    residenceType: convertDbValueByFieldValue(residentialValues?.residenceType, residenceTypeDropDown),
    ...definedFields({ residentialPhone: residentialValues?.residentialPhoneNo }),
  }
}
