/*
 * Runs sample values through the schemas of the loan application and compares the message that
 * each field gets. The tables work by laying each pair's changes over base values that pass, so a
 * pair names just the fields it is about. Many pairs sit right beside a limit, to show on which
 * side the limit itself falls. Empty, missing and malformed values are kept apart where they lead
 * to different texts.
 */
import {
  expenseSchema,
  hkidInfoSchema,
  loanInformationSchema,
  maritalStatusSchema,
  mgmSchema,
  mobileVerificationInfoSchema,
  personalInfoSchema,
  promotionsSchema,
  zolvaMobileVerificationInfoSchema,
} from './applicationSchemas'
import { HKID, letters, testSchema, WRONG_HKID } from './testing/testSchema'

/**
 * Also the base of the account holder's table, which adds an identity card number to it.
 */
const contact = {
  emailAddress: 'tai.man@mail.hk',
  mobilePhoneNo: '91234567',
  isAgreeTerms: true,
  noRelationToThirdParty: true,
  thirdPartyIsNotCharged: true,
}

// The e-mail address may stay empty here, unlike in `emailFormatSchema`, but a filled one must be
// valid. The phone number "1" is too short as well, yet the text about its format wins. A consent
// fails both when it is refused and when it is missing.
testSchema('contact', mobileVerificationInfoSchema, contact, [
  [{ emailAddress: '', marketingOptOut: { mail: true, phone: false } }, {}],
  [{ emailAddress: 'a@mail.hk' }, { emailAddress: 'mobileVerification:form_error_invalid_email' }],
  [{ mobilePhoneNo: '1' }, { mobilePhoneNo: 'mobileVerification:form_error_invalid_mobile_format' }],
  [{ mobilePhoneNo: '9123456' }, { mobilePhoneNo: 'mobileVerification:form_error_invalid_mobile_length' }],
  [{ mobilePhoneNo: '' }, { mobilePhoneNo: 'mobileVerification:form_error_invalid_mobile' }],
  [
    { isAgreeTerms: false, noRelationToThirdParty: undefined, thirdPartyIsNotCharged: false },
    {
      isAgreeTerms: 'Please agree the personal data privacy statement.',
      noRelationToThirdParty: 'Please agree the noRelationToThirdParty.',
      thirdPartyIsNotCharged: 'Please agree the thirdPartyIsNotCharged.',
    },
  ],
])

// The unticked consent shows that the rules taken over from the contact schema still apply. A
// number with either part filled in counts as wrong, while a missing one and one with two empty
// parts count as not given.
testSchema('contact of an account holder', zolvaMobileVerificationInfoSchema, { ...contact, hkid: HKID }, [
  [
    { hkid: WRONG_HKID, isAgreeTerms: false },
    {
      hkid: 'personalInfo:form_error_invalid_hkid_format',
      isAgreeTerms: 'Please agree the personal data privacy statement.',
    },
  ],
  [{ hkid: undefined }, { hkid: 'personalInfo:form_error_invalid_hkid' }],
  [{ hkid: { idNum: '', checksum: '' } }, { hkid: 'personalInfo:form_error_invalid_hkid' }],
])

// "abc" passes as `othersTenor` in the base values because that field is judged only when
// `repayTenor` is "other". Then it takes whole months from 3 to 60, as text or as a number.
testSchema('loan', loanInformationSchema, { loanAmount: 1000, repayTenor: '12', othersTenor: 'abc' }, [
  [{ loanAmount: '3000000' }, {}],
  [
    { loanAmount: 999 },
    {
      loanAmount: { key: 'loanRequest:form_error_invalid_amount_min', options: { amount: '1,000' } },
    },
  ],
  [
    { loanAmount: 3_000_001 },
    {
      loanAmount: { key: 'loanRequest:form_error_invalid_amount_max', options: { amount: '3,000,000' } },
    },
  ],
  [
    { loanAmount: '', repayTenor: '' },
    {
      loanAmount: 'loanRequest:form_error_invalid_amount',
      repayTenor: 'loanRequest:form_error_invalid_tenor',
    },
  ],
  [{ loanAmount: 'abc' }, { loanAmount: 'loanRequest:form_error_invalid_amount_format' }],
  [{ repayTenor: 'other', othersTenor: '3' }, {}],
  [{ repayTenor: 'other', othersTenor: 60 }, {}],
  [{ repayTenor: 'other', othersTenor: '' }, { othersTenor: 'loanRequest:form_error_invalid_tenor' }],
  [{ repayTenor: 'other', othersTenor: '5.5' }, { othersTenor: 'loanRequest:form_error_invalid_tenor_format' }],
  [
    { repayTenor: 'other', othersTenor: '2' },
    {
      othersTenor: { key: 'loanRequest:form_error_invalid_tenor_min', options: { month: 3 } },
    },
  ],
  [
    { repayTenor: 'other', othersTenor: '61' },
    {
      othersTenor: { key: 'loanRequest:form_error_invalid_tenor_max', options: { month: 60 } },
    },
  ],
])

// The Chinese names may be empty, the English ones may not. One space inside an English name is
// fine, but two in a row are not. The date of birth is computed from the clock so that the person
// is 17 on whatever day the test runs: in 2030 it is 2013/01/01.
testSchema(
  'identity card',
  hkidInfoSchema,
  {
    englishSurname: 'CHAN',
    englishGivenName: 'Tai Man',
    chineseSurname: '陳',
    chineseGivenName: '大文',
    dob: '1990/01/31',
    gender: 'M',
    permResident: 'Y',
    hkid: HKID,
  },
  [
    [{ chineseSurname: '', chineseGivenName: '' }, {}],
    [
      { englishSurname: 'Chan1', englishGivenName: 'Tai  Man', chineseSurname: 'Chan', chineseGivenName: '大 文' },
      {
        englishSurname: 'personalInfo:form_error_invalid_surname_en_format',
        englishGivenName: 'personalInfo:form_error_invalid_given_name_en_format',
        chineseSurname: 'personalInfo:form_error_invalid_surname_tc_format',
        chineseGivenName: 'personalInfo:form_error_invalid_given_name_tc_format',
      },
    ],
    [
      { englishSurname: '', englishGivenName: '', dob: '', gender: '', permResident: '', hkid: undefined },
      {
        englishSurname: 'personalInfo:form_error_invalid_surname_en',
        englishGivenName: 'personalInfo:form_error_invalid_given_name_en',
        dob: 'personalInfo:form_error_invalid_dob',
        gender: 'personalInfo:form_error_invalid_gender',
        permResident: 'personalInfo:form_error_invalid_resident_status',
        hkid: 'personalInfo:form_error_invalid_hkid',
      },
    ],
    [{ dob: `${new Date().getFullYear() - 17}/01/01` }, { dob: 'personalInfo:form_error_invalid_dob_age' }],
  ],
)

// A nationality without a `value` is as good as none. The marital status is checked here too,
// since the schema extends the one for marital status.
testSchema('person', personalInfoSchema, { maritalStatus: 'single', nationality: { value: 'CN', nameEn: 'Chinese' } }, [
  [
    { maritalStatus: '', nationality: { value: '' } },
    {
      maritalStatus: 'swa:form_error_marital_status_is_empty',
      nationality: 'personalInfo:form_error_invalid_nationality',
    },
  ],
  [{ nationality: undefined }, { nationality: 'personalInfo:form_error_invalid_nationality' }],
])

// `false` has to fail like a missing value, which `required` alone would not ensure.
testSchema('marital status', maritalStatusSchema, { maritalStatus: 'married' }, [
  [{ maritalStatus: undefined }, { maritalStatus: 'swa:form_error_marital_status_is_empty' }],
  [{ maritalStatus: false }, { maritalStatus: 'swa:form_error_marital_status_is_empty' }],
])

testSchema('referral code', mgmSchema, { referralCode: letters(11) }, [
  [{ referralCode: '' }, {}],
  [{ referralCode: letters(12) }, { referralCode: 'mgm:form_error_invalid_code_length' }],
])

// The schema has no rule that a text could break, so there are no pairs.
testSchema('promotion code', promotionsSchema, { promoCode: 'any 代碼!' }, [])

// An expense of 0 is an answer and passes, while an empty field is an error. The limit of 999,999
// is still allowed. The texts for a missing amount take the limit as `maxAmount`, the ones for an
// excessive amount as `amount`.
testSchema('expenses', expenseSchema, { repaymentExpenses: 0, essentialLiving: '999999' }, [
  [
    { repaymentExpenses: 'a', essentialLiving: 'b' },
    {
      repaymentExpenses: 'expense:form_digitsErr',
      essentialLiving: 'expense:form_digitsErr',
    },
  ],
  [
    { repaymentExpenses: 1_000_000, essentialLiving: 1_000_000 },
    {
      repaymentExpenses: { key: 'expense:form_maxRepaymenterr', options: { amount: '999,999' } },
      essentialLiving: { key: 'expense:form_maxessentialErr', options: { amount: '999,999' } },
    },
  ],
  [
    { repaymentExpenses: '', essentialLiving: undefined },
    {
      repaymentExpenses: { key: 'expense:form_repaymentExpensesErr', options: { maxAmount: '999,999' } },
      essentialLiving: { key: 'expense:form_essentialLivingErr', options: { maxAmount: '999,999' } },
    },
  ],
])
