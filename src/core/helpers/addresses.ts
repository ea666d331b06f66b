import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import type { ApplicationForms } from '@/core/records/application'
import type { DistrictList } from '@/core/reference/districtSlice'
import { areaDropDown } from '@/core/tables/choices'
import { i18n, type LanguageCode } from '@/i18n/translator'

type Residence = ApplicationForms['residentialValues']
type Office = Omit<ApplicationForms['employmentValues'], 'companyName' | 'officeTel'>
/** Beware: `district` is one of the three large areas, such as the New Territories. `area` is the district in it. */
export type DistrictAndArea = NonNullable<Residence['districtAndArea']>
type Job = NonNullable<ApplicationForms['occupationValues']['employmentDetail']>

/** Returns the text between `before` and `after`. Returns '' if the text is empty. */
const part = (text: string | null | undefined, after = ', ', before = '') => (text ? before + text + after : '')

/**
 * Formats an office address in three lines:
 * 1. room, floor, block and building
 * 2. street number and street
 * 3. district and large area, always in English
 *
 * If `language` is "en", the labels of room and floor are English. Otherwise they are in the app's language.
 */
export function formattedCompanyInfo(office: Office, language: LanguageCode) {
  const lng = language === 'en' ? language : undefined
  const room = lng
    ? part(office.officeRoom, ', ', `${i18n.t('COMMON_FORM.FIELD_LABEL.room', { lng })} `)
    : part(office.officeRoom, `${i18n.t('COMMON_FORM.FIELD_LABEL.OFFICEROOM')}, `)
  const floor = part(office.officeFloor, `${i18n.t('COMMON_FORM.FIELD_LABEL.floor', { lng })}, `)
  return [
    room + floor + part(office.officeBlock) + part(office.officeBuilding, ''),
    part(office.officeStreetNo) + part(office.officeStreet, ''),
    part(office.officeDistrictAndArea?.areaEN) + part(office.officeDistrictAndArea?.districtEN, ''),
  ].join('\n')
}

/** Formats an office address in one English line. `beforeRoom` is the text before the room number. */
export const formattedCompanyAddress = (office: Office, beforeRoom = 'Room/Flat ') =>
  part(office.officeRoom, ', ', beforeRoom) +
  part(office.officeFloor, '/F, ') +
  part(office.officeBlock) +
  part(office.officeBuilding) +
  part(office.officeStreetNo, ' ') +
  part(office.officeStreet) +
  part(office.officeDistrictAndArea?.areaEN) +
  part(office.officeDistrictAndArea?.districtEN, '')

/** Formats a home address in one English line. Returns '' if there is none. */
export const formattedResidentialAddress = (residence: Residence | null | undefined) =>
  residence
    ? part(residence.flatOrRoom, ', ', 'Room/Flat ') +
      part(residence.floor, '/F, ') +
      part(residence.blockOrTower, ', ', 'Block/Tower ') +
      part(withPhase(residence.estateOrGarden)) +
      part(residence.streetOrRoadNo, ' ') +
      part(residence.streetOrRoad) +
      part(residence.districtAndArea?.areaEN) +
      part(residence.districtAndArea?.districtEN, '')
    : ''

/** The number of an estate's phase, such as "2", "3A" or "II". */
const PHASE = /^(\d+[a-z]?|[ivx]+)$/i

/** Writes "Phase 2, Name" for "2, Name", as iAM Smart returns it. A block in front of the name stays as it is. */
function withPhase(estate: string | undefined) {
  const [phase, name] = estate?.split(',').map(text => text.trim()) ?? []
  return phase && name && PHASE.test(phase) ? `Phase ${phase}, ${name}` : estate
}

type Code = string | null | undefined

const findArea = (code: Code) => areaDropDown.find(({ value }) => value === code)

/** Returns the name of one of the three large areas from its code: "NT", "KL" or "HK". */
export const getDistrictNameByLang = (language: LanguageCode = 'en', code?: Code) =>
  findArea(code)?.[language === 'tc' ? 'labelChi' : 'label']

/**
 * Returns the English names of a district and of the large area that it lies in. Addresses contain these names in every
 * language of the app. Beware: `districtEN` is the name of the area, and `areaEN` is the name of the district.
 */
export const getEnglishDistrictNames = (areaCode: Code, districtCode: Code, districtList: DistrictList) => ({
  districtEN: findArea(areaCode)?.label,
  areaEN: districtList[areaCode ?? '']?.find(district => district.districtCode === districtCode)
    ?.districtDescriptionEng,
})

/** What the customer has chosen in the district sheet: the names in the app's language, and the codes (`…Value`). */
type ChosenDistrict = { district: string; area: string; districtValue: string; areaValue: string }

/**
 * Sets the form field `fieldName` to the district and the large area that the customer has chosen, adds the English
 * names of both, and validates the field. `districtList` has the names of all districts.
 */
export function setDistrictAndArea<FieldName extends string>(
  { district, area, districtValue, areaValue }: ChosenDistrict,
  districtList: DistrictList,
  fieldName: FieldName,
  setFieldValue: (name: FieldName, value: DistrictAndArea, shouldValidate: boolean) => void,
) {
  const names = getEnglishDistrictNames(districtValue, areaValue, districtList)
  setFieldValue(fieldName, { district, area, districtValue, areaValue, ...names }, true)
}

/**
 * Formats a job as "industry - occupation - position". Leaves out missing parts, but a job without an industry starts
 * with " - ".
 */
export const jobFormatter = (job: Job | null | undefined) =>
  job ? (job.industry ?? '') + part(job.occupation, '', ' - ') + part(job.position, '', ' - ') : ''

const TITLES: Record<string, string> = { M: 'Mr.', F: 'Ms.' }

/**
 * Returns a customer's given name with the title: "Mr. Tai Man" in English, and "大文Mr." in Chinese. In Chinese, a
 * customer without a Chinese name is only "Mr." or "Ms.". If the sex is missing too, returns the English form.
 */
export function getGivenNameByLang(language: LanguageCode, user: Partial<ZolvaUserInfo>) {
  const title = TITLES[user.sex ?? ''] ?? ''
  const chinese = (user.givenNameChi ?? '') + title
  return language === 'tc' && chinese ? chinese : `${title} ${user.givenNameEn ?? ''}`
}
