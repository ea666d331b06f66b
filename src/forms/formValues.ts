import type { AnySchema, InferType } from 'yup'
import type { ApplicationForms, HkidValue } from '@/core/records/application'
import type { DocumentKind, UploadedDocument } from '@/core/records/documents'
import type * as names from '@/core/tables/formNames'
import type { RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import type { FieldName } from './fieldNames'
import type * as schemas from './validation'

/** A number field that was cleared holds an empty text. */
type Filled<Value> = number extends Value ? Value | '' : Value

/** The values of a form with this schema. Every field may still be missing. */
type ValuesOf<Rules> = Rules extends (...given: never[]) => infer Built
  ? ValuesOf<Built>
  : Rules extends AnySchema
    ? { [Name in keyof InferType<Rules>]?: Filled<InferType<Rules>[Name]> }
    : never

type RulesOf<Name extends keyof typeof schemas> = ValuesOf<(typeof schemas)[Name]>
type Lists = { [kind in DocumentKind]?: UploadedDocument[] }
type Documents = Lists & { docs?: Lists }
type Consents = 'thirdPartyConsent1' | 'thirdPartyConsent2' | 'dda' | 'loanAgreement'
type LoanConfirmation = RulesOf<'LoanConfirmationSchema'> &
  RulesOf<'loanDeclarationSchema'> & { [consent in Consents]?: boolean }
type Login = { username?: string; password?: string }

/** The values of each form in the form store, by form id. */
export interface FormValues {
  [names.CONTACT_FORM]: ApplicationForms['contactValues']
  [names.ZOLVA_CONTACT_FORM]: ApplicationForms['zolvaContactValues']
  [names.LOAN_FORM]: ApplicationForms['loanValues']
  [names.RESIDENTIAL_FORM]: ApplicationForms['residentialValues']
  [names.RESIDENTIAL_FORM_TEMP]: ApplicationForms['residentialValues']
  [names.PROMO_FORM]: ApplicationForms['promotionsValues']
  [names.MGM_FORM]: ApplicationForms['mgmValues']
  [names.HKID_FORM]: ApplicationForms['hkidValues']
  [names.PERSONAL_FORM]: ApplicationForms['personalValues']
  [names.EMPLOYMENT_FORM]: ApplicationForms['employmentValues']
  [names.EMPLOYMENT_FORM_TEMP]: ApplicationForms['employmentValues']
  [names.EXPENSE_FORM]: ApplicationForms['expenseValues']
  [names.DECLARATION_FORM]: ApplicationForms['declarationValues']
  [names.OCCUPATION_FORM]: ApplicationForms['occupationValues']
  [names.OCCUPATION_FORM_TEMP]: ApplicationForms['occupationValues']
  [names.MARITAL_FORM]: ApplicationForms['maritalValues']
  [names.MARITAL_FORM_TEMP]: ApplicationForms['maritalValues']
  [names.TEMP_FORM]: { occupation?: object; employmentInfo?: object }
  [names.LOGIN_LOAN_OFFER_FORM]: RulesOf<'loginLoanOfferSchema'>
  [names.STL_APPLICATION_FORM]: RulesOf<'stlApplicationSchema'>
  [names.CHANGE_LOAN_FORM]: RulesOf<'changeLoanOfferSchema'>
  [names.DOCS_FORM]: Documents
  [names.SUPPORTING_DOCS_FORM]: Documents
  [names.ACCOUNT_DOCS_FORM]: Documents
  [names.LOANCONFIRMATION_FORM]: LoanConfirmation
  [names.STL_LOANCONFIRMATION_FORM]: LoanConfirmation
  [names.APPROVALLOAN_FORM]: RulesOf<'approvalLoanSchema'>
  [names.APPROVALLOANINFORMATION_FORM]: RulesOf<'approvalLoanInformationSchema'> & { revolving_loan_approval?: boolean }
  [names.APPROVALLOANDECLARATION_FORM]: RulesOf<'approvalLoanDeclarationSchema'>
  [names.APPROVALLOANSUMMARY_FORM]: RulesOf<'approvalLoanSummarySchema'> & {
    agreement_2?: boolean
    revolving_loan_approval?: boolean
  }
  [names.ZOLVARESIDENTIAL_FORM]: RulesOf<'ZolvaResidentialSchema'>
  [names.COMPANY_FORM]: RulesOf<'zolvaCompanyInfoSchema'>
  [names.ZOLVA_FUNDTRANSFER_FORM]: RulesOf<'fundTransferSchema'>
  [names.DOC_SUBMISSION_FORM]: Documents &
    RulesOf<'documentSubmissionStep1Schema'> &
    RulesOf<'documentSubmissionStep2Schema'>
  [names.CUSTOM_DOCUMENT_SUBMISSION_FORM]: { [list in `documentType${1 | 2 | 3 | 4 | 5}`]?: object[] }
  [names.ZOLVAREGISTRATION_FORM]: RulesOf<'zolvaRegistrationSchema'>
  [names.ZOLVACREATELOGINCREDENTIALS_FORM]: RulesOf<'zolvaCreateLoginCredentials'>
  [names.BIOMETRIC_FORM]: RulesOf<'biometricLoginFormSchema'>
  [names.CREDIT_LIMIT_FORM]: RulesOf<'increaseCreditLimitSchema'>
  [names.FORGOYPASSWORD_FROM]: RulesOf<'forgotPasswordSchema'> & { mailAddress?: string }
  [names.CHANGEEMAIL]: RulesOf<'emailFormatSchema'>
  [names.FORGOTUSERNAME_FROM]: RulesOf<'forgotUsernameSchema'> & { mailAddress?: string }
  [names.AUTOPAYSERVICE_FROM]: RulesOf<'autoPayServiceSchema'>
  [names.CROSS_SELL_FORM]: Omit<RulesOf<'crossSellProductSchema'>, 'welcomeGift'> & {
    welcomeGift?: { id: string; giftName: string; giftType?: string }
  }
  [names.REPAYMENT_QR_FORM]: RulesOf<'getRepaymentQRAmountSchema'>
  [names.DEVICE_BINDING_DEACTIVATE_FORM]: Login & {
    custId?: string
    surnameEn?: string
    givenNameEn?: string
    dob?: string
  }
  [names.DEVICE_BINDING_PERSONAL_INFO_FORM]: { hkid?: HkidValue | ''; dob?: string }
  [names.VERIFY_INFO_RESUME_APPLICATION_FORM]: { hkid?: HkidValue | ''; mobileNo?: string }
  [names.GENERIC_OTP_FORM]: object
}

/** The id of a form in the form store. */
export type FormId = keyof FormValues
/** A key of the form store: a form's id, or `TEMP_` and the id for answers of a resumed application. */
export type EntryId = FormId | `${typeof RESUME_TEMP_PREFIX}${FormId}`
/** The type of the values that the form store has under this key. */
export type EntryValues<Id extends EntryId> = Id extends `${typeof RESUME_TEMP_PREFIX}${infer Live extends FormId}`
  ? FormValues[Live]
  : Id extends FormId
    ? FormValues[Id]
    : never

type SchemaValues = { [Name in keyof typeof schemas]: RulesOf<Name> }[keyof typeof schemas]

/** The name of a field in any form of the app. A misspelt name doesn't compile. */
export type AnyFieldName = FieldName<SchemaValues | FormValues[FormId]>
