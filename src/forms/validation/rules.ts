import dayjs from 'dayjs'
import { checkShouldShowEmploymentDetail, formatAmount, isCalendarDay } from '@/core/helpers/formats'
import { MAX_BIRTH_DATE, MAX_LOAN_AMOUNT, MIN_BIRTH_DATE, MIN_LOAN_AMOUNT, MIN_TENOR } from '@/core/tables/choices'
import { i18n, type TextKey } from '@/i18n/translator'
import { convertAndValidateHkid, getHkidErrMsg } from './hkid'
import { flag, list, number, record, text, type Message } from './kinds'
import { digitsOnlyRegex, emailRegex, enCharRegex, mobileRegex, uuidRegex } from './patterns'

/** A text with the amount that it speaks of. */
export const withAmount = (key: TextKey, amount: number) => ({ key, options: { amount: formatAmount(amount) } })

const hkid = { idNum: text(), checksum: text() }
export const hkidRule = record(hkid).test('HKID', getHkidErrMsg, value => convertAndValidateHkid(value))
/** Any check character will do. */
export const hkidWithAnyCheckRule = record(hkid).test('HKID', getHkidErrMsg, value =>
  convertAndValidateHkid({ ...value, checkFormat: false }),
)

export const dobRule = text()
  .required('personalInfo:form_error_invalid_dob')
  .test('dateCheck', 'personalInfo:form_error_invalid_dob_age', date => {
    if (!date || !isCalendarDay(date)) return false
    const day = dayjs(date)
    return day.isAfter(MIN_BIRTH_DATE) && day.isBefore(MAX_BIRTH_DATE)
  })

export const mobileRule = ({
  format = 'mobileVerification:form_error_invalid_mobile_format',
  length = 'mobileVerification:form_error_invalid_mobile_length',
  required = 'mobileVerification:form_error_invalid_mobile',
}: { format?: TextKey; length?: TextKey; required?: TextKey } = {}) =>
  text().matches(mobileRegex, format).min(8, length).required(required)

export const emailRule = (says: TextKey) => text().matches(emailRegex, says)

export const consentRule = (says: Message) => flag().required(says).isTrue(says)

export const loanAmountRule = number()
  .required('loanRequest:form_error_invalid_amount')
  .min(MIN_LOAN_AMOUNT, withAmount('loanRequest:form_error_invalid_amount_min', MIN_LOAN_AMOUNT))
  .max(MAX_LOAN_AMOUNT, withAmount('loanRequest:form_error_invalid_amount_max', MAX_LOAN_AMOUNT))

/** The months that are typed when none of the terms offered is wanted. */
export const otherTenorRule = (longest: number) =>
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
      { key: 'loanRequest:form_error_invalid_tenor_max', options: { month: longest } },
      months => Number(months) <= longest,
    )

export const district = record({ district: text(), districtValue: text(), area: text(), areaValue: text() })
export const districtRule = district.test(
  'required',
  'residential:form_error_invalid_district',
  chosen => !!chosen?.districtValue && !!chosen.areaValue,
)

/** Asked for when the list of banks was left at "other". The form holds that entry by its translated text. */
export const otherBankRule = (other: TextKey) =>
  text().when('bankName', {
    is: (bankName?: string) => bankName === i18n.t(other),
    then: name =>
      name.required('loanOffer:form_error_other_bank_name_empty').max(44, 'loanOffer:form_error_other_bank_name_empty'),
  })

/** A part of an office's address. */
export const officeText = (longest: number, says?: Message) =>
  text().trim().matches(enCharRegex, 'employmentInfo:form_error_in_english').max(longest, says)

export const monthlyIncomeRule = number()
  .typeError('occupation:form_error_not_a_number')
  .max(999_999, withAmount('occupation:form_error_max_limit', 999_999))

const detail = text().required('occupation:form_error_employment_detail_is_empty')
const wholeDetail = record({ industry: detail, occupation: detail, position: detail })
/** Asked of those who work. */
export const employmentDetailRule = record({ industry: text(), occupation: text(), position: text() }).when(
  'employmentStatus',
  { is: checkShouldShowEmploymentDetail, then: () => wholeDetail },
)

export const documentListSchema = list(
  record({ uuid: text().matches(uuidRegex), fileType: text(), fileName: text(), docType: text(), content: text() }),
)
