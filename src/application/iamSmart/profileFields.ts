import { formatDate, isCalendarDay } from '@/core/helpers/formats'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { refine, oneOf, optional, record, text } from '@/core/shapes'
import { validateHkidFormat } from '@/forms/validation/hkid'
import { enNameRegex } from '@/forms/validation/patterns'

const name = refine(text, known => enNameRegex.test(known))
/** Of some people only the year of birth is known, or the month. */
const day = refine(text, known => isCalendarDay(formatDate(known)))
const card = refine(text, known => validateHkidFormat(known.replace('-', '')))

/**
 * What iAM Smart tells of the card can't be changed in the form. Whatever the form wouldn't take of it is as good as missing,
 * and the applicant says it. Somebody's age stays what it is, though they may be too young for a loan.
 */
export const iamSmartProfile = record<FormFillingRecord>({
  englishSurname: optional(name),
  englishGivenName: optional(name),
  dob: optional(day),
  hkid: optional(card),
  gender: optional(oneOf('F', 'M')),
  iamSmartTrxId: optional(text),
  idvSessionId: optional(text),
})

type ProfileField = keyof FormFillingRecord
type ChangeFlag = Extract<ProfileField, `is${string}Changed`>

/** By the names of the forms' fields, where iAM Smart's profile has others. */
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

/** The field of the profile behind a form's field, and the flag that is set once the applicant has changed it. */
export function inProfile(name: string) {
  const field = PROFILE_NAMES[name] ?? (name as ProfileField)
  const part = field.startsWith('chinese') ? 'ChineseName' : field.charAt(0).toUpperCase() + field.slice(1)
  return { field, flag: `is${part}Changed` as ChangeFlag }
}

/** iAM Smart has filled the field in, and the applicant has not changed it since. */
export function isFromIamSmart(profile: FormFillingRecord | undefined, name: string) {
  const { field, flag } = inProfile(name)
  return !!profile?.[field] && !profile[flag]
}

/** From iAM Smart's areas to ours. */
export const iAMSmartDistrictMapping: { readonly [area in string]?: 'KL' | 'NT' | 'HK' } = {
  KLN: 'KL',
  NT: 'NT',
  HK: 'HK',
}
