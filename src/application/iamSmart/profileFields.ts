import { formatDate, isCalendarDay } from '@/core/helpers/formats'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { refine, oneOf, optional, record, text } from '@/core/shapes'
import { validateHkidFormat } from '@/forms/validation/hkid'
import { enNameRegex } from '@/forms/validation/patterns'

const englishName = refine(text, known => enNameRegex.test(known))
/** Accepts only a complete date. Of some people only the year or the month of birth is known. */
const completeDate = refine(text, known => isCalendarDay(formatDate(known)))
const validHkid = refine(text, known => validateHkidFormat(known.replace('-', '')))

/**
 * Checks the personal data from iAM Smart. The form locks the identity card details that iAM Smart has filled in. So
 * those that the form would refuse are left out, and the applicant enters them. A date of birth stays even if the
 * applicant is too young for a loan.
 */
export const iamSmartProfileShape = record<FormFillingRecord>({
  englishSurname: optional(englishName),
  englishGivenName: optional(englishName),
  dob: optional(completeDate),
  hkid: optional(validHkid),
  gender: optional(oneOf('F', 'M')),
  iamSmartTrxId: optional(text),
  idvSessionId: optional(text),
})

type ProfileField = keyof FormFillingRecord
type ChangeFlag = Extract<ProfileField, `is${string}Changed`>

/** For form fields that have another name in iAM Smart's profile. */
const PROFILE_NAMES: { readonly [field in string]?: ProfileField } = {
  estateOrGarden: 'residentialEstateName',
  blockOrTower: 'residentialBlock',
  streetOrRoadNo: 'residentialStreetNo',
  streetOrRoad: 'residentialStreet',
  flatOrRoom: 'residentialRoom',
  floor: 'residentialFloor',
  residentialPhoneNo: 'homePhone',
  officeTel: 'officePhone',
}

/**
 * Returns the names of two fields in iAM Smart's profile: `field` has the value for a form field, and `flag` is true
 * once the applicant has changed that value.
 */
export function getProfileFieldNames(formField: string) {
  const field = PROFILE_NAMES[formField] ?? (formField as ProfileField)
  const part = field.startsWith('chinese') ? 'ChineseName' : field.charAt(0).toUpperCase() + field.slice(1)
  return { field, flag: `is${part}Changed` as ChangeFlag }
}

/** Returns whether iAM Smart has filled in a form field, and the applicant hasn't changed it since. */
export function isFilledByIamSmart(profile: FormFillingRecord | undefined, formField: string) {
  const { field, flag } = getProfileFieldNames(formField)
  return !!profile?.[field] && !profile[flag]
}

/** Maps iAM Smart's codes for the three large areas of Hong Kong to the lender's. */
export const iAMSmartDistrictMapping: { readonly [area in string]?: 'KL' | 'NT' | 'HK' } = {
  KLN: 'KL',
  NT: 'NT',
  HK: 'HK',
}
