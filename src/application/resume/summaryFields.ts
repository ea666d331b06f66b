import { isFilledByIamSmart } from '@/application/iamSmart/profileFields'
import type { ApplicationFieldName } from '@/application/saving/toFormValues'
import { jobFormatter, type DistrictAndArea } from '@/core/helpers/addresses'
import { formatAmount, toBreakableEmail } from '@/core/helpers/formats'
import { SECTION_CONFIG, type SectionName } from '@/core/helpers/sections'
import type { HkidValue } from '@/core/records/application'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import type { Nationality } from '@/core/reference/optionSlice'
import { employmentStatusDropDown, residenceTypeDropDown, type Choice } from '@/core/tables/choices'
import { textKey, type LanguageCode, type Translate } from '@/i18n/translator'

type Values = Record<string, unknown>
type Translation = { t: Translate; language: LanguageCode }

/** Formats one value for the summary. */
type Formatter = (value: never, translation: Translation, values: Values) => string | undefined

const amount: Formatter = (value: string | number) => `HK$ ${formatAmount(value)}`
const translate: Formatter = (value: string, { t }) => t(textKey(`common:${value}`))
const choice =
  (choices: readonly Choice[]): Formatter =>
  (value: string, { t }) =>
    t(textKey(choices.find(option => option.value === value)?.label ?? ''))
const district: Formatter = (value: DistrictAndArea) => [value.area, value.district].filter(Boolean).join(', ')

const FORMATTERS: { [field in string]?: Formatter } = {
  emailAddress: toBreakableEmail,
  hkid: ({ idNum, checksum }: HkidValue) => idNum && `${idNum}(${checksum})`,
  loanAmount: amount,
  repaymentExpenses: amount,
  essentialLiving: amount,
  monthlyIncome: amount,
  repayTenor: (months: string, { t }, { othersTenor }) =>
    `${months === 'other' ? othersTenor : months} ${t('loanRequest:month_unit')}`,
  gender: translate,
  permResident: translate,
  maritalStatus: translate,
  nationality: ({ nameTc, nameEn }: Nationality, { language }) => (language === 'tc' ? nameTc : nameEn),
  employmentStatus: choice(employmentStatusDropDown),
  residenceType: choice(residenceTypeDropDown),
  employmentDetail: jobFormatter,
  districtAndArea: district,
  officeDistrictAndArea: district,
}

function formatValue(name: string, values: Values, translation: Translation) {
  const value = values[name]
  if (value === undefined || value === null || value === '') return undefined
  return FORMATTERS[name]?.(value as never, translation, values) ?? String(value)
}

/**
 * The fields that the summary lists. Each needs a label. Consents aren't repeated, and typed months are part of
 * `repayTenor`.
 */
type ListedField = Exclude<
  ApplicationFieldName,
  'noRelationToThirdParty' | 'thirdPartyIsNotCharged' | 'isAgreeTerms' | 'marketingOptOut' | 'othersTenor'
>

/** The fields that show iAM Smart's icon if it has filled them in. */
const MARKED_FIELDS: { readonly [section in SectionName]?: readonly string[] } = {
  HKIDInfo: ['englishSurname', 'englishGivenName', 'dob', 'gender', 'hkid'],
  PersonalInfo: ['maritalStatus'],
  Residential: [
    'flatOrRoom',
    'floor',
    'blockOrTower',
    'estateOrGarden',
    'streetOrRoadNo',
    'streetOrRoad',
    'residentialPhoneNo',
  ],
  EmploymentInfo: ['officeTel'],
}

/**
 * Returns the fields that the summary shows for one section, with their translated labels and formatted values. The
 * list also has the fields without a value. But if no field has a value, the list is empty. `isMarked` is true if the
 * summary must mark the value as one from iAM Smart. `profile` is iAM Smart's data, if the application uses it.
 */
export function toSummaryFields(
  section: SectionName,
  values: Values,
  translation: Translation,
  profile?: FormFillingRecord,
) {
  const { summary } = SECTION_CONFIG[section]
  const names = summary?.include ?? Object.keys(values).filter(name => !summary?.exclude?.includes(name))
  const fields = names.map(name => ({
    name,
    label: translation.t(`resumeApplication:summaryInfo.summary_page_field.form_${name as ListedField}_label`),
    value: formatValue(name, values, translation)?.trim(),
    isMarked: !!MARKED_FIELDS[section]?.includes(name) && isFilledByIamSmart(profile, name),
  }))
  return fields.some(({ value }) => value) ? fields : []
}

export type SummaryField = ReturnType<typeof toSummaryFields>[number]
