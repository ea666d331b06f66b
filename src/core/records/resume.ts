import type { FormFillingRecord } from './iamSmart'

type AddressField = 'Room' | 'Floor' | 'Block' | 'Building' | 'StreetNo' | 'Street' | 'Area' | 'District' | 'Phone'

type ApplicantField =
  /** The identity card, with a hyphen before its check character. */
  | 'customerId'
  | 'mobile'
  | 'email'
  | 'surname'
  | 'givenname'
  | 'chineseSurname'
  | 'chineseGivenname'
  /** YYYY-MM-DD */
  | 'dob'
  | 'gender'
  | 'salutation'
  | 'maritalStatus'
  | 'nationality'
  | 'customerType'

type WorkField = 'employmentStatus' | 'industry' | 'occupation' | 'position' | 'nameOfCompany'
type IdentityField = 'ecoTrxId' | 'idvTrxId' | 'idvSessionId' | 'iamSmartTrxId' | 'authAccessToken'

type Texts<Field extends string> = { [field in Field]?: string | null }
type Numbers<Field extends string> = { [field in Field]?: string | number | null }

/** An unfinished application as the gateway keeps it. Choices are codes. */
export type ResumeApplicationRecord = Texts<
  ApplicantField | WorkField | IdentityField | `residential${AddressField}` | `office${AddressField}` | 'residenceType'
> &
  Numbers<'loanAmount' | 'income' | 'totalMonthlyLoanRepaymentAmount' | 'monthlyEssentialLivingExpense'> &
  /** Months, or "other" when they stand in the second field. */
  Numbers<'repaymentTerms' | 'repaymentTermsOther'> &
  Numbers<'currentStep' | 'previousStep'> & {
    formId?: string
    /** The route of the step last saved. */
    stepName?: string
    createdDate?: string
    resumeAppExpiryDate?: string
    /** It can no longer be resumed. */
    submissionDateExpired?: boolean
    /** AP: it goes on through the account's login only. */
    appsRefNumType?: string
    promoCode?: string | null
    hkpr?: boolean | string | null
    isIAMSmartFlow?: boolean
    formFillingResponse?: FormFillingRecord | null
  } & { [promotion in `${'mail' | 'phone' | 'email' | 'sms'}Promotion`]?: 'yes' | 'no' | null }
