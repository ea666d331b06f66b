import { MAX_TENOR } from '@/core/tables/choices'
import { flag, form, record, text } from './typedYup'
import { digitsOnlyRegex } from './patterns'
import {
  consentRule,
  dobRule,
  emailRule,
  hkidRule,
  hkidWithAnyCheckCharacterRule,
  loanAmountRule,
  mobileRule,
  otherBankRule,
  otherTenorRule,
} from './rules'

export const loginLoanOfferSchema = form({
  hkid: hkidRule,
  dob: dobRule,
  mobileNo: mobileRule(),
})

export const stlApplicationSchema = form({
  englishName: text(),
  hkid: record({ idNum: text(), checksum: text() }),
  repaymentMethod: text().required('loanOffer:form_error_repayment_method_empty'),
  bankName: text().required('loanOffer:form_error_bank_name_empty'),
  bankCode: text().required('loanOffer:form_error_bank_code_empty'),
  otherBankName: otherBankRule('loanOffer:other'),
  bankAccount: text()
    .required('loanOffer:form_error_bank_acc_empty')
    .matches(digitsOnlyRegex, 'loanOffer:form_error_bank_acc_length')
    .min(9, 'loanOffer:form_error_bank_acc_length')
    .max(34, 'loanOffer:form_error_bank_acc_length'),
})

export const changeLoanOfferSchema = form({
  revisedLoanAmount: loanAmountRule,
  revisedRepaymentTerms: text().required('loanRequest:form_error_invalid_tenor'),
  revisedOtherTerms: text().when('revisedRepaymentTerms', { is: 'other', then: () => otherTenorRule(MAX_TENOR) }),
})

export const loanDeclarationSchema = form({
  noRelationToThirdParty: consentRule('Please agree the noRelationToThirdParty.'),
  thirdPartyIsNotCharged: consentRule('Please agree the thirdPartyIsNotCharged.'),
})

export const LoanConfirmationSchema = form({
  loanAccountNo: text()
    .required('loanConfirmation:form_error_loan_acc_empty')
    .min(11, 'loanConfirmation:form_error_invalid_loan_acc_length')
    .max(11, 'loanConfirmation:form_error_invalid_loan_acc_length'),
  hkid: hkidWithAnyCheckCharacterRule,
  dob: dobRule,
})

const loanConsentRule = consentRule('loanInformation:invalid_consent_checkbox')

/**
 * Returns the schema of the form in which a borrower confirms a branch loan. It always requires two consents about
 * third parties. `needDDA` adds the consent to direct debit, and `needLoanAgreement` the consent to the loan agreement.
 */
export const oldLoanConfirmationSchema = (required: { needDDA: boolean; needLoanAgreement: boolean }) =>
  form({
    thirdPartyConsent1: loanConsentRule,
    thirdPartyConsent2: loanConsentRule,
    ...(required.needDDA && { dda: loanConsentRule }),
    ...(required.needLoanAgreement && { loanAgreement: loanConsentRule }),
  })

/**
 * Returns the schema of the summary at the end of a loan confirmation. The borrower must tick the consent to the loan
 * agreement, unless `skipAgreement` is true.
 */
export const loanConfirmationSummarySchema = (skipAgreement: boolean) =>
  form({ ...(!skipAgreement && { loanAgreement: loanConsentRule }) })

export const approvalLoanSchema = form({
  referenceNumber: text()
    .required('approvalLoan:approval_ref_num_empty')
    .max(11, 'approvalLoan:loan_acc_err')
    .min(11, 'approvalLoan:loan_acc_err'),
  hkid: hkidWithAnyCheckCharacterRule,
})

/** Returns the longest repayment term for this loan amount, in months. */
const getMaxTenor = (loanAmount = Infinity) => (loanAmount < 80_000 ? 24 : loanAmount < 150_000 ? 36 : 48)

/**
 * Returns the schema of the form in which a customer takes a loan that was approved without an application. It always
 * requires a mobile number. The field `type` decides what else is required:
 * - "B", a revolving loan: nothing
 * - "A", "C", "I" or "P": an amount and a term
 */
export const approvalLoanInformationSchema = () =>
  form({
    type: text(),
    /** Not required for type "B", a revolving loan. */
    loanAmount: loanAmountRule.when('type', { is: 'B', then: amount => amount.optional() }),
    emailAddress: emailRule('zolva:new_email_Address_is_invalid'),
    mobilePhoneNo: mobileRule(),
    repayTenor: text().when('type', {
      is: (type = '') => ['A', 'C', 'I', 'P'].includes(type),
      then: tenor => tenor.required('loanRequest:form_error_invalid_tenor'),
    }),
    othersTenor: text().when(['repayTenor', 'loanAmount'], ([tenor, loanAmount], months) =>
      tenor === 'other' ? otherTenorRule(getMaxTenor(loanAmount)) : months,
    ),
  })

export const approvalLoanDeclarationSchema = form({
  terms_third_party_1: flag().isTrue('Field must be checked'),
  terms_third_party_2: flag().isTrue('Field must be checked'),
  declaration: flag().isTrue('Field must be checked'),
})

export const approvalLoanSummarySchema = form({
  agreement_1: flag().isTrue('Field must be checked'),
})
