import { checkShouldShowEmploymentDetail } from '@/core/helpers/formats'
import { MIN_TRANSFER_AMOUNT, MAX_LOAN_AMOUNT } from '@/core/tables/choices'
import { form, number, text } from './typedYup'
import { digitsOnlyRegex, enCharRegex, enNameRegex, phoneRegex } from './patterns'
import {
  consentRule,
  district,
  districtRule,
  emailRule,
  employmentDetailRule,
  hkidRule,
  mobileRule,
  monthlyIncomeRule,
  officeAddressRule,
  otherBankRule,
  messageWithAmount,
} from './rules'

export const emailFormatSchema = form({
  emailAddress: emailRule('zolva:new_email_Address_is_invalid').required('zolva:new_email_Address_is_invalid'),
})

/** Returns whether at least one of the values isn't empty. */
const isAnyGiven = (...values: unknown[]) => values.some(Boolean)

/** Applies the rule only if the employment status is one of a person who works. */
const whenEmployed = (rule: ReturnType<typeof text>) =>
  text().when('employmentStatus', { is: checkShouldShowEmploymentDetail, then: () => rule })

/**
 * The office's address may stay empty. Once its room, floor, block or district is filled in, the room, the floor and
 * the district are required. These three fields depend on each other, which yup allows only inside another condition.
 */
export const zolvaCompanyInfoSchema = form({
  employmentStatus: text().required('occupation:form_error_employment_status_is_empty'),
  monthlyIncome: monthlyIncomeRule,
  employmentDetail: employmentDetailRule,
  companyName: whenEmployed(text().max(70).required('employmentInfo:form_office_name_error')),
  officeDistrictAndArea: district.when('employmentStatus', {
    is: checkShouldShowEmploymentDetail,
    then: () =>
      district.when(['officeFloor', 'officeBlock', 'officeRoom'], { is: isAnyGiven, then: () => districtRule }),
  }),
  officeTel: whenEmployed(text().min(8, 'employmentInfo:form_office_tel_error')),
  officeRoom: whenEmployed(
    officeAddressRule(4).when(['officeFloor', 'officeBlock', 'officeDistrictAndArea.districtValue'], {
      is: isAnyGiven,
      then: room => room.required('employmentInfo:form_error_in_flat'),
    }),
  ),
  officeFloor: whenEmployed(
    officeAddressRule(4).when(['officeRoom', 'officeBlock', 'officeDistrictAndArea.districtValue'], {
      is: isAnyGiven,
      then: floor => floor.required('employmentInfo:form_error_in_floor'),
    }),
  ),
  officeBlock: whenEmployed(officeAddressRule(40)),
  officeBuilding: whenEmployed(officeAddressRule(40)),
  officeStreetNo: whenEmployed(officeAddressRule(4)),
  officeStreet: whenEmployed(officeAddressRule(40)),
})

/** An address counts as begun once one of these fields has a value. */
const addressParts = ['districtAndArea', 'flatOrRoom', 'floor', 'estateOrGarden', 'residenceType']

/**
 * Returns the schema for a customer's home: it needs a phone number or a complete address. `addressFormShow` is true
 * while the section with the address is open. Only then does an address count.
 */
export function ZolvaResidentialSchema(addressFormShow: boolean) {
  const unlessPhone = (rule: ReturnType<typeof text>) =>
    text().when('residentialPhoneNo', { is: undefined, then: () => rule })

  return form({
    residentialPhoneNo: text()
      .matches(phoneRegex, 'zolvaResidential:zolvaResidential_phone_format')
      .min(8, 'zolvaResidential:zolvaResidential_phone_error_length')
      .test(
        'is-residentialPhoneNo',
        'zolvaResidential:zolvaResidential_phone_error',
        (phone, { parent }) => !!phone || (addressFormShow && addressParts.some(part => parent[part])),
      ),
    // By default, yup makes an empty object of it, which would count as the begun address.
    districtAndArea: district.default(undefined).when('residentialPhoneNo', {
      is: undefined,
      then: () => districtRule.default(undefined),
    }),
    flatOrRoom: unlessPhone(
      text()
        .matches(enCharRegex, 'employmentInfo:form_error_in_english')
        .required('residential:form_error_invalid_room'),
    ),
    floor: unlessPhone(
      text()
        .matches(enCharRegex, 'residential:form_error_invalid_floor_format')
        .required('residential:form_error_invalid_floor'),
    ),
    blockOrTower: text().matches(enCharRegex, 'residential:form_error_invalid_block_format'),
    estateOrGarden: unlessPhone(
      text()
        .matches(enCharRegex, 'residential:form_error_invalid_estate_format')
        .required('residential:form_error_invalid_estate'),
    ),
    streetOrRoadNo: text().trim().matches(enCharRegex, 'employmentInfo:form_error_in_english'),
    streetOrRoad: text().trim().matches(enCharRegex, 'employmentInfo:form_error_in_english'),
    residenceType: unlessPhone(text().required('residential:form_error_invalid_residence_type')),
  })
}

export const autoPayServiceSchema = form({
  englishName: text()
    .required('autoPayService:form_english_name')
    .matches(enNameRegex, 'autoPayService:form_english_name_format')
    .max(44),
  isAgreeTerms: consentRule('Please confirm you have read and agreed Declarations and Terms & Conditions.'),
  hkid: hkidRule,
  otherBankName: otherBankRule('autoPayService:other'),
  bankName: text().required('autoPayService:pull_down_bank_name'),
  bankCode: text()
    .required('autoPayService:form_bank_code_not_empty')
    .matches(digitsOnlyRegex, 'autoPayService:form_bank_code_not_empty'),
  bankAccount: text()
    .required('loanOffer:form_error_bank_acc_empty')
    .matches(digitsOnlyRegex, 'autoPayService:form_bank_account_no_not_empty')
    .min(9, 'loanOffer:form_error_bank_acc_length')
    .max(34, 'loanOffer:form_error_bank_acc_length'),
})

/** The validation context is the available credit. If it is 0 or unknown, it doesn't limit the amount. */
export const fundTransferSchema = form({
  fundTransferAmount: number()
    .required('fundTransfer:form_error_invalid_amount')
    .min(
      MIN_TRANSFER_AMOUNT,
      messageWithAmount('fundTransfer:form_error_invalid_amount_min_withdrawal', MIN_TRANSFER_AMOUNT),
    )
    .max(250_000, messageWithAmount('fundTransfer:form_error_invalid_amount_max_withdrawal', 250_000))
    .test(
      'fundTransfer',
      'fundTransfer:form_error_invalid_amount_exceed_credit_limit',
      (amount = 0, { options }) => amount <= (Number(options.context) || Infinity),
    ),
})

export const increaseCreditLimitSchema = form({
  requestedCreditLimit: number()
    .required('increaseCreditLimit:form_error_invalid_amount')
    .max(MAX_LOAN_AMOUNT, messageWithAmount('increaseCreditLimit:form_error_invalid_amount_max', MAX_LOAN_AMOUNT)),
  contactNumber: mobileRule(),
})

/**
 * Returns the schema of the form for a repayment's amount. `min` and `max` are the limits of the repayment method, in
 * Hong Kong dollars.
 */
export const getRepaymentQRAmountSchema = (min: number, max: number) =>
  form({
    repaymentQRAmount: number()
      .required('repayment:repayment_qr_info.form_error_invalid_amount')
      .min(min, messageWithAmount('repayment:repayment_qr_info.form_error_invalid_amount_min_withdrawal', min))
      .max(max, messageWithAmount('repayment:repayment_qr_info.form_error_invalid_amount_max_withdrawal', max)),
  })
