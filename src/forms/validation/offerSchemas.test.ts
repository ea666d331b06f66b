/*
 * Checks the loan offer, confirmation and approval schemas against sample values. Every test goes
 * through testSchema, which expects the base values to pass and then lays one change at a time
 * over a fresh copy of them, so no case inherits from the one before. The errors must match
 * exactly, so one that a case leaves out fails the test too. The translator only supplies a bank
 * name, which its rule compares in translated form.
 */
import { i18n } from '@/i18n/translator'
import {
  approvalLoanDeclarationSchema,
  approvalLoanInformationSchema,
  approvalLoanSchema,
  approvalLoanSummarySchema,
  changeLoanOfferSchema,
  LoanConfirmationSchema,
  loanConfirmationSummarySchema,
  loanDeclarationSchema,
  loginLoanOfferSchema,
  oldLoanConfirmationSchema,
  stlApplicationSchema,
} from './offerSchemas'
import { HKID, letters, testSchema, WRONG_HKID } from './testing/testSchema'

/**
 * Even the rule that accepts a wrong check character refuses this, because the character is
 * absent. As idNum isn't empty, the error is about the format.
 */
const halfHkid = { idNum: 'A123456', checksum: '' }
const wrongHkid = { hkid: 'personalInfo:form_error_invalid_hkid_format' }
const noHkid = { hkid: 'personalInfo:form_error_invalid_hkid' }

// The first case proves that this login verifies the check character. An empty mobile number must
// give the message of required, although mobileRule lists its pattern and length first.
testSchema('login to the offer', loginLoanOfferSchema, { hkid: HKID, dob: '1990/01/31', mobileNo: '61234567' }, [
  [{ hkid: WRONG_HKID }, wrongHkid],
  [
    { hkid: undefined, dob: '', mobileNo: '' },
    {
      ...noHkid,
      dob: 'personalInfo:form_error_invalid_dob',
      mobileNo: 'mobileVerification:form_error_invalid_mobile',
    },
  ],
])

const noOtherBank = { otherBankName: 'loanOffer:form_error_other_bank_name_empty' }
// WRONG_HKID passes because this schema takes the number as two plain texts. The account needs 9
// to 34 digits, and one key covers 8 digits, 35 digits and 1234-5678, which has 9 characters and
// so fails only for its hyphen. A missing other name and one of 45 letters also share a key.
testSchema(
  'bank account',
  stlApplicationSchema,
  {
    hkid: WRONG_HKID,
    repaymentMethod: 'AP',
    bankName: 'Harbour Bank',
    bankCode: '02a',
    bankAccount: '123456789',
  },
  [
    [
      { repaymentMethod: '', bankName: '', bankCode: '', bankAccount: '' },
      {
        repaymentMethod: 'loanOffer:form_error_repayment_method_empty',
        bankName: 'loanOffer:form_error_bank_name_empty',
        bankCode: 'loanOffer:form_error_bank_code_empty',
        bankAccount: 'loanOffer:form_error_bank_acc_empty',
      },
    ],
    [{ bankAccount: '12345678' }, { bankAccount: 'loanOffer:form_error_bank_acc_length' }],
    [{ bankAccount: '1'.repeat(35) }, { bankAccount: 'loanOffer:form_error_bank_acc_length' }],
    [{ bankAccount: '1234-5678' }, { bankAccount: 'loanOffer:form_error_bank_acc_length' }],
    [{ bankName: i18n.t('loanOffer:other') }, noOtherBank],
    [{ bankName: i18n.t('loanOffer:other'), otherBankName: letters(45) }, noOtherBank],
    [{ bankName: i18n.t('loanOffer:other'), otherBankName: letters(44) }, {}],
  ],
)

// The limits are inclusive: 1000 passes and 999 fails. The typed term is checked only after the
// choice "other", so the first case reports nothing for it.
testSchema('another amount', changeLoanOfferSchema, { revisedLoanAmount: 1000, revisedRepaymentTerms: '12' }, [
  [
    { revisedLoanAmount: 999, revisedRepaymentTerms: '' },
    {
      revisedLoanAmount: { key: 'loanRequest:form_error_invalid_amount_min', options: { amount: '1,000' } },
      revisedRepaymentTerms: 'loanRequest:form_error_invalid_tenor',
    },
  ],
  [
    { revisedRepaymentTerms: 'other', revisedOtherTerms: '61' },
    {
      revisedOtherTerms: { key: 'loanRequest:form_error_invalid_tenor_max', options: { month: 60 } },
    },
  ],
])

// False fails isTrue, but undefined would pass it and is caught by required. consentRule gives
// both the same message.
testSchema('declarations', loanDeclarationSchema, { noRelationToThirdParty: true, thirdPartyIsNotCharged: true }, [
  [
    { noRelationToThirdParty: false, thirdPartyIsNotCharged: undefined },
    {
      noRelationToThirdParty: 'Please agree the noRelationToThirdParty.',
      thirdPartyIsNotCharged: 'Please agree the thirdPartyIsNotCharged.',
    },
  ],
])

// Only the length of the account number is checked, so letters will do, but exactly 11. A1234563
// without a checksum passes, because the check character may stand at the end of idNum.
testSchema(
  'login to the confirmation',
  LoanConfirmationSchema,
  {
    loanAccountNo: letters(11),
    hkid: WRONG_HKID,
    dob: '1990/01/31',
  },
  [
    [
      { loanAccountNo: letters(10), hkid: halfHkid },
      {
        loanAccountNo: 'loanConfirmation:form_error_invalid_loan_acc_length',
        ...wrongHkid,
      },
    ],
    [
      { loanAccountNo: letters(12), hkid: { idNum: 'A1234563' } },
      {
        loanAccountNo: 'loanConfirmation:form_error_invalid_loan_acc_length',
      },
    ],
    [
      { loanAccountNo: '', hkid: undefined },
      {
        loanAccountNo: 'loanConfirmation:form_error_loan_acc_empty',
        ...noHkid,
      },
    ],
  ],
)

const unticked = 'loanInformation:invalid_consent_checkbox'
const consents = { thirdPartyConsent1: true, thirdPartyConsent2: true }
// The unticked dda and loanAgreement cause no error, because the schema has no such fields when
// both flags are false.
testSchema('consents', oldLoanConfirmationSchema({ needDDA: false, needLoanAgreement: false }), consents, [
  [
    { thirdPartyConsent1: false, thirdPartyConsent2: false, dda: false, loanAgreement: false },
    {
      thirdPartyConsent1: unticked,
      thirdPartyConsent2: unticked,
    },
  ],
])
testSchema(
  'consents with agreements',
  oldLoanConfirmationSchema({ needDDA: true, needLoanAgreement: true }),
  { ...consents, dda: true, loanAgreement: true },
  [
    [
      { dda: false, loanAgreement: undefined },
      { dda: unticked, loanAgreement: unticked },
    ],
  ],
)
testSchema('summary', loanConfirmationSummarySchema(false), { loanAgreement: true }, [
  [{ loanAgreement: false }, { loanAgreement: unticked }],
])
// The argument means that the agreement is skipped, so the schema has no fields. With no cases
// listed, only the base values are checked.
testSchema('summary without agreement', loanConfirmationSummarySchema(true), { loanAgreement: false }, [])

testSchema('login by reference', approvalLoanSchema, { referenceNumber: letters(11), hkid: WRONG_HKID }, [
  [
    { referenceNumber: letters(10), hkid: halfHkid },
    { referenceNumber: 'approvalLoan:loan_acc_err', ...wrongHkid },
  ],
  [{ referenceNumber: letters(12) }, { referenceNumber: 'approvalLoan:loan_acc_err' }],
  [
    { referenceNumber: '', hkid: undefined },
    { referenceNumber: 'approvalLoan:approval_ref_num_empty', ...noHkid },
  ],
])

const other = (loanAmount: unknown, othersTenor: string) => ({ loanAmount, repayTenor: 'other', othersTenor })
const longest = (month: number) => ({
  othersTenor: { key: 'loanRequest:form_error_invalid_tenor_max', options: { month } },
})
// The longest tenor depends on the amount: 24 months below 80,000, 36 below 150,000, and 48 from
// there on. So 79,999 allows 24 but not 25, and 149,999 refuses 37. A missing amount counts as
// infinite, hence the limit of 48 beside its own error. For type B the amount is optional, but one
// that is given must still reach the minimum.
testSchema(
  'amount and tenor',
  approvalLoanInformationSchema(),
  {
    type: 'A',
    loanAmount: 100_000,
    mobilePhoneNo: '61234567',
    repayTenor: '12',
  },
  [
    [
      { emailAddress: 'a@b.hk', mobilePhoneNo: '', loanAmount: '', repayTenor: '' },
      {
        emailAddress: 'zolva:new_email_Address_is_invalid',
        mobilePhoneNo: 'mobileVerification:form_error_invalid_mobile',
        loanAmount: 'loanRequest:form_error_invalid_amount',
        repayTenor: 'loanRequest:form_error_invalid_tenor',
      },
    ],
    // The offer of a credit line has neither an amount nor a tenor.
    [{ type: 'B', loanAmount: undefined, repayTenor: undefined }, {}],
    [
      { type: 'B', loanAmount: 999 },
      {
        loanAmount: { key: 'loanRequest:form_error_invalid_amount_min', options: { amount: '1,000' } },
      },
    ],
    [other(79_999, '24'), {}],
    [other('79999', '25'), longest(24)],
    [other(80_000, '36'), {}],
    [other(149_999, '37'), longest(36)],
    [other(150_000, '48'), {}],
    [other(150_000, '49'), longest(48)],
    [other(undefined, '49'), { loanAmount: 'loanRequest:form_error_invalid_amount', ...longest(48) }],
  ],
)

const box = 'Field must be checked'
// These boxes use isTrue without required, so the base values pass with two of them absent. Only
// an explicit false is an error.
testSchema('approval declarations', approvalLoanDeclarationSchema, { terms_third_party_1: true }, [
  [
    { terms_third_party_1: false, terms_third_party_2: false, declaration: false },
    {
      terms_third_party_1: box,
      terms_third_party_2: box,
      declaration: box,
    },
  ],
])
testSchema('approval summary', approvalLoanSummarySchema, { agreement_1: true, agreement_2: false }, [
  [{ agreement_1: false }, { agreement_1: box }],
])
