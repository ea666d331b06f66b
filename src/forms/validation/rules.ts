import dayjs from 'dayjs'
import { checkShouldShowEmploymentDetail, formatAmount, isCalendarDay } from '@/core/helpers/formats'
import { MAX_BIRTH_DATE, MAX_LOAN_AMOUNT, MIN_BIRTH_DATE, MIN_LOAN_AMOUNT, MIN_TENOR } from '@/core/tables/choices'
import { i18n, type TextKey } from '@/i18n/translator'
import { convertAndValidateHkid, getHkidErrMsg } from './hkid'
import { flag, list, number, record, text, type Message } from './typedYup'
import { digitsOnlyRegex, emailRegex, enCharRegex, mobileRegex, uuidRegex } from './patterns'

/** Returns an error message with an amount in it. */
export const messageWithAmount = (key: TextKey, amount: number) => ({ key, options: { amount: formatAmount(amount) } })

const hkid = { idNum: text(), checksum: text() }
/** Requires a valid number of a Hong Kong identity card. */
export const hkidRule = record(hkid).test('HKID', getHkidErrMsg, value => convertAndValidateHkid(value))
/** Requires an identity card's number and its check character, but doesn't check whether they are valid. */
export const hkidWithAnyCheckCharacterRule = record(hkid).test('HKID', getHkidErrMsg, value =>
  convertAndValidateHkid({ ...value, checkFormat: false }),
)

/** Requires a date of birth as YYYY/MM/DD, from 18 to 100 years ago. */
export const dobRule = text()
  .required('personalInfo:form_error_invalid_dob')
  .test('dateCheck', 'personalInfo:form_error_invalid_dob_age', date => {
    if (!date || !isCalendarDay(date)) return false
    const day = dayjs(date)
    return day.isAfter(MIN_BIRTH_DATE) && day.isBefore(MAX_BIRTH_DATE)
  })

/**
 * Returns a rule that requires a Hong Kong mobile number: at least eight characters, the first from 4 to 9. The options
 * replace the text keys of its errors: `format` for a wrong first digit, `length` for a number that is too short, and
 * `required` for an empty field.
 */
export const mobileRule = ({
  format = 'mobileVerification:form_error_invalid_mobile_format',
  length = 'mobileVerification:form_error_invalid_mobile_length',
  required = 'mobileVerification:form_error_invalid_mobile',
}: { format?: TextKey; length?: TextKey; required?: TextKey } = {}) =>
  text().matches(mobileRegex, format).min(8, length).required(required)

/** Returns a rule for an e-mail address, which may be empty. `message` is the text key of its error. */
export const emailRule = (message: TextKey) => text().matches(emailRegex, message)

/** Returns a rule for a check box that must be checked. */
export const consentRule = (message: Message) => flag().required(message).isTrue(message)

export const loanAmountRule = number()
  .required('loanRequest:form_error_invalid_amount')
  .min(MIN_LOAN_AMOUNT, messageWithAmount('loanRequest:form_error_invalid_amount_min', MIN_LOAN_AMOUNT))
  .max(MAX_LOAN_AMOUNT, messageWithAmount('loanRequest:form_error_invalid_amount_max', MAX_LOAN_AMOUNT))

/**
 * Returns a rule that requires a whole number of months, from `MIN_TENOR` to `maxTenor`. It is for a repayment term
 * that the user types instead of choosing one from the list.
 */
export const otherTenorRule = (maxTenor: number) =>
  text()
    .required('loanRequest:form_error_invalid_tenor')
    .matches(digitsOnlyRegex, 'loanRequest:form_error_invalid_tenor_format')
    .test(
      'minTenor',
      { key: 'loanRequest:form_error_invalid_tenor_min', options: { month: MIN_TENOR } },
      months => Number(months) >= MIN_TENOR,
    )
    .test(
      'maxTenor',
      { key: 'loanRequest:form_error_invalid_tenor_max', options: { month: maxTenor } },
      months => Number(months) <= maxTenor,
    )

/** The type of a field that holds a district, which may be empty. */
export const district = record({ district: text(), districtValue: text(), area: text(), areaValue: text() })
/** Requires a district. */
export const districtRule = district.test(
  'required',
  'residential:form_error_invalid_district',
  chosen => !!chosen?.districtValue && !!chosen.areaValue,
)

/**
 * Returns a rule for the name of a bank that isn't in the list. If the user has chosen "other" in the field `bankName`,
 * the name is required, with at most 44 characters. Otherwise the name isn't checked. `otherKey` is the text key of
 * "other". The field `bankName` must hold the translated text.
 */
export const otherBankRule = (otherKey: TextKey) =>
  text().when('bankName', {
    is: (bankName?: string) => bankName === i18n.t(otherKey),
    then: name =>
      name.required('loanOffer:form_error_other_bank_name_empty').max(44, 'loanOffer:form_error_other_bank_name_empty'),
  })

/**
 * Returns a rule for one line of an office's address. The line may be empty. A filled line must be in English, with at
 * most `maxLength` characters. `message` is the error for a line that is too long.
 */
export const officeAddressRule = (maxLength: number, message?: Message) =>
  text().trim().matches(enCharRegex, 'employmentInfo:form_error_in_english').max(maxLength, message)

export const monthlyIncomeRule = number()
  .typeError('occupation:form_error_not_a_number')
  .max(999_999, messageWithAmount('occupation:form_error_max_limit', 999_999))

const detail = text().required('occupation:form_error_employment_detail_is_empty')
const requiredDetail = record({ industry: detail, occupation: detail, position: detail })
/** Requires the industry, occupation and position of a person who works. */
export const employmentDetailRule = record({ industry: text(), occupation: text(), position: text() }).when(
  'employmentStatus',
  { is: checkShouldShowEmploymentDetail, then: () => requiredDetail },
)

/** The documents that the user has picked for upload. */
export const documentListSchema = list(
  record({ uuid: text().matches(uuidRegex), fileType: text(), fileName: text(), docType: text(), content: text() }),
)
