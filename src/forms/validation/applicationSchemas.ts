/*
 * Describes what each step of the loan application accepts and which message a field gets
 * otherwise. Rules needed by several forms come from `./rules`, and the schemas here combine them
 * with the required fields and limits of their step. Two schemas extend another one with `shape`,
 * so a change to the base reaches them as well.
 */
import { formatAmount } from '@/core/helpers/formats'
import { MAX_TENOR } from '@/core/tables/choices'
import { anyValue, flag, form, number, record, text } from './typedYup'
import { cnNameRegex, enNameRegex } from './patterns'
import {
  consentRule,
  dobRule,
  emailRule,
  hkidRule,
  loanAmountRule,
  mobileRule,
  otherTenorRule,
  messageWithAmount,
} from './rules'

/**
 * The e-mail address and the marketing choices are optional; the phone number and the three
 * consents are not.
 */
export const mobileVerificationInfoSchema = form({
  emailAddress: emailRule('mobileVerification:form_error_invalid_email'),
  mobilePhoneNo: mobileRule(),
  isAgreeTerms: consentRule('Please agree the personal data privacy statement.'),
  noRelationToThirdParty: consentRule('Please agree the noRelationToThirdParty.'),
  thirdPartyIsNotCharged: consentRule('Please agree the thirdPartyIsNotCharged.'),
  marketingOptOut: record({ mail: flag(), phone: flag(), email: flag(), sms: flag() }),
})

export const zolvaMobileVerificationInfoSchema = mobileVerificationInfoSchema.shape({ hkid: hkidRule })

/**
 * `othersTenor` is checked only if `repayTenor` is "other", so a leftover value there does no
 * harm.
 */
export const loanInformationSchema = form({
  loanAmount: loanAmountRule,
  repayTenor: text().required('loanRequest:form_error_invalid_tenor'),
  othersTenor: text().when('repayTenor', { is: 'other', then: () => otherTenorRule(MAX_TENOR) }),
})

export const hkidInfoSchema = form({
  englishSurname: text()
    .matches(enNameRegex, 'personalInfo:form_error_invalid_surname_en_format')
    .required('personalInfo:form_error_invalid_surname_en'),
  englishGivenName: text()
    .matches(enNameRegex, 'personalInfo:form_error_invalid_given_name_en_format')
    .required('personalInfo:form_error_invalid_given_name_en'),
  chineseSurname: text().matches(cnNameRegex, 'personalInfo:form_error_invalid_surname_tc_format'),
  chineseGivenName: text().matches(cnNameRegex, 'personalInfo:form_error_invalid_given_name_tc_format'),
  dob: dobRule,
  gender: text().required('personalInfo:form_error_invalid_gender'),
  permResident: text().required('personalInfo:form_error_invalid_resident_status'),
  hkid: hkidRule,
  ecoTrxId: text(),
})

/**
 * `Boolean` also turns down `false` and 0, which `required` would let through.
 */
export const maritalStatusSchema = form({
  maritalStatus: anyValue().test('checkMaritalStatus', 'swa:form_error_marital_status_is_empty', Boolean),
})

/**
 * `required` wouldn't do for the nationality, because a missing record counts as an empty one. Its
 * `value` decides.
 */
export const personalInfoSchema = maritalStatusSchema.shape({
  nationality: record({ value: text(), nameSc: text(), nameTc: text(), nameEn: text(), displayOrder: number() }).test(
    'validNationality',
    'personalInfo:form_error_invalid_nationality',
    nationality => !!nationality?.value,
  ),
})

export const mgmSchema = form({
  referralCode: text().max(11, 'mgm:form_error_invalid_code_length'),
})

export const promotionsSchema = form({
  promoCode: text(),
})

const MAX_EXPENSE = 999_999
/**
 * The messages show the limit as text, "999,999", while the rules compare with the number.
 */
const maxAmount = formatAmount(MAX_EXPENSE)

export const expenseSchema = form({
  repaymentExpenses: number()
    .typeError('expense:form_digitsErr')
    .max(MAX_EXPENSE, messageWithAmount('expense:form_maxRepaymenterr', MAX_EXPENSE))
    .required({ key: 'expense:form_repaymentExpensesErr', options: { maxAmount } }),
  essentialLiving: number()
    .typeError('expense:form_digitsErr')
    .max(MAX_EXPENSE, messageWithAmount('expense:form_maxessentialErr', MAX_EXPENSE))
    .required({ key: 'expense:form_essentialLivingErr', options: { maxAmount } }),
})
