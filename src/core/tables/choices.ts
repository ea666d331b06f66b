import dayjs from 'dayjs'

/** In months. */
export const MIN_TENOR = 3
export const MAX_TENOR = 60
export const DEFAULT_TENOR = 12

/** In Hong Kong dollars. */
export const MIN_LOAN_AMOUNT = 1000
export const MAX_LOAN_AMOUNT = 3_000_000
export const MIN_TRANSFER_AMOUNT = 100

const startOfApp = dayjs()
/** The range of a customer's date of birth: 18 to 100 years before the app was started. */
export const MIN_BIRTH_DATE = startOfApp.subtract(100, 'year').toDate()
export const MAX_BIRTH_DATE = startOfApp.subtract(18, 'year').toDate()

/**
 * An entry of a list that the customer chooses from. A `label` with a colon is a translation key. Forms store `value`;
 * the gateway sends and receives `dbValue`, which must match exactly.
 */
export type Choice = { label: string; value: string; dbValue: string }

export const repaymentTermsDropDown = [
  { label: '6', value: '6' },
  { label: '12', value: '12' },
  { label: '18', value: '18' },
  { label: '24', value: '24' },
  { label: '36', value: '36' },
  { label: 'Others', value: 'other' },
] as const

/** The translation key is "common:" + value. */
export const maritalStatusDropDown = [
  { label: 'single', value: 'single', dbValue: 'Single' },
  { label: 'married', value: 'married', dbValue: 'Married' },
  { label: 'widow', value: 'widow', dbValue: 'Widow' },
  { label: 'divorced', value: 'divorced', dbValue: 'Divorced' },
  { label: 'separated', value: 'separated', dbValue: 'Separated' },
] as const

export const employmentStatusDropDown = [
  { label: 'occupation:employedFT', value: 'employedFT', dbValue: 'Employed (full time)' },
  { label: 'occupation:employedPT', value: 'employedPT', dbValue: 'Employed (part time)' },
  { label: 'occupation:selfEmployed', value: 'selfEmployed', dbValue: 'Self employed' },
  { label: 'occupation:unemployed', value: 'unemployed', dbValue: 'Unemployed' },
  { label: 'occupation:retired', value: 'retired', dbValue: 'Retirement' },
  { label: 'occupation:housewife', value: 'housewife', dbValue: 'Housewife' },
  { label: 'occupation:student', value: 'student', dbValue: 'Student' },
] as const

export const residenceTypeDropDown = [
  { label: 'residential:self_owned', value: 'self_owned', dbValue: 'Self-Owned' },
  { label: 'residential:quarters', value: 'quarters', dbValue: 'Quarters' },
  { label: 'residential:rented', value: 'rented', dbValue: 'Rented' },
  { label: 'residential:government_estate', value: 'government_estate', dbValue: 'Government Estate' },
  { label: 'residential:relative_owned', value: 'relative_owned', dbValue: 'Relative Owned' },
] as const

/** The same choices with the texts of the account area. */
export const ZolvaResidentialFormDropDown = [
  { label: 'zolvaResidential:zolvaResidential_below_list_self', value: 'self_owned', dbValue: 'Self-Owned' },
  { label: 'zolvaResidential:zolvaResidential_below_list_quarters', value: 'quarters', dbValue: 'Quarters' },
  { label: 'zolvaResidential:zolvaResidential_below_list_rented', value: 'rented', dbValue: 'Rented' },
  {
    label: 'zolvaResidential:zolvaResidential_below_list_government',
    value: 'government_estate',
    dbValue: 'Government Estate',
  },
  {
    label: 'zolvaResidential:zolvaResidential_below_list_relative',
    value: 'relative_owned',
    dbValue: 'Relative Owned',
  },
] as const

export const areaDropDown = [
  { label: 'New Territories', labelChi: '新界', value: 'NT' },
  { label: 'Kowloon', labelChi: '九龍', value: 'KL' },
  { label: 'Hong Kong', labelChi: '香港', value: 'HK' },
] as const

export const relativesDropDown = [
  { label: 'declaration:parents', value: 'Parents' },
  { label: 'declaration:siblings', value: 'Siblings' },
  { label: 'declaration:son_or_daughter', value: 'Son or Daughter' },
  { label: 'declaration:spouse', value: 'Spouse' },
  { label: 'declaration:other_relatives', value: 'Other Relatives' },
] as const

export const REPAYMENT_METHODS = [
  { label: 'loanOffer:repayment_methods.AP', value: 'AP' },
  { label: 'loanOffer:repayment_methods.CA', value: 'CA' },
] as const

/** The details that an existing customer may update. The ids are those of `EXISTING_CUSTOMER_INFO_MAPPER`. */
export const shortFormForExistingCustomer = [
  { id: 0, title: 'marital_status' },
  { id: 1, title: 'residential_information' },
  { id: 2, title: 'occupation_and_company_details' },
] as const

/** Marital status: maps iAM Smart's code to the form's value. */
export const maritalMapper: Readonly<Record<string, string>> = {
  S: 'single',
  M: 'married',
  W: 'widow',
  D: 'divorced',
  P: 'separated',
}

/** Returns the gateway's value (`dbValue`) for a form's value. Undefined if `choices` doesn't contain it. */
export const convertDbValueByFieldValue = (value: string | null | undefined, choices: readonly Choice[]) =>
  choices.find(choice => choice.value === value)?.dbValue

/** Returns the form's value for the gateway's value (`dbValue`). Undefined if `choices` doesn't contain it. */
export const toFormValue = (choices: readonly Choice[], dbValue: string | null | undefined) =>
  choices.find(choice => choice.dbValue === dbValue)?.value
