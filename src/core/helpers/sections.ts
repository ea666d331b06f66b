import {
  CONTACT_FORM,
  EMPLOYMENT_FORM,
  EXPENSE_FORM,
  HKID_FORM,
  LOAN_FORM,
  MGM_FORM,
  OCCUPATION_FORM,
  PERSONAL_FORM,
  PROMO_FORM,
  RESIDENTIAL_FORM,
  ZOLVA_CONTACT_FORM,
} from '@/core/tables/formNames'
import { RESUME_FLOW, type ResumeFlow } from '@/core/tables/resume'
import type { TextKey } from '@/i18n/translator'

/** The sections of a loan application. The value is the route of its screen, where it has one. */
export const SECTION = {
  MGM: 'MGM',
  CONTACT: 'MobileVerificationInfo',
  LOAN: 'LoanRequest',
  HKID: 'HKIDInfo',
  PERSONAL: 'PersonalInfo',
  PROMO: 'Promotions',
  EXPENSE: 'Expense',
  RESIDENTIAL: 'Residential',
  OCCUPATION: 'Occupation',
  EMPLOYMENT: 'EmploymentInfo',
  TNC: 'TnC',
  EXISTING_INFO: 'updateExistingInfo',
} as const

export type SectionName = (typeof SECTION)[keyof typeof SECTION]

type SectionConfig = {
  formIds: readonly string[]
  titleKey: TextKey
  /** The fields that the summary lists: only `include`, or all but `exclude`. */
  summary?: { include?: readonly string[]; exclude?: readonly string[] }
}

export const SECTION_CONFIG: Readonly<Record<SectionName, SectionConfig>> = {
  MGM: { formIds: [MGM_FORM], titleKey: 'common:mgm' },
  MobileVerificationInfo: {
    formIds: [CONTACT_FORM, ZOLVA_CONTACT_FORM],
    titleKey: 'mobileVerification:title',
    summary: { include: ['mobilePhoneNo', 'emailAddress'] },
  },
  LoanRequest: { formIds: [LOAN_FORM], titleKey: 'common:loan_information', summary: { exclude: ['othersTenor'] } },
  HKIDInfo: { formIds: [HKID_FORM], titleKey: 'preview:hkid_info' },
  PersonalInfo: {
    formIds: [PERSONAL_FORM],
    titleKey: 'preview:personal_info',
    summary: { include: ['maritalStatus', 'nationality'] },
  },
  Promotions: { formIds: [PROMO_FORM], titleKey: 'common:promotions' },
  Expense: { formIds: [EXPENSE_FORM], titleKey: 'common:expenses' },
  Residential: { formIds: [RESIDENTIAL_FORM], titleKey: 'common:residential_information' },
  Occupation: { formIds: [OCCUPATION_FORM], titleKey: 'common:occupation' },
  EmploymentInfo: { formIds: [EMPLOYMENT_FORM], titleKey: 'preview:occupation_or_company_details' },
  TnC: { formIds: [], titleKey: 'common:terms_and_conditions' },
  updateExistingInfo: { formIds: [], titleKey: 'preview:update_information' },
}

const sections = Object.values(SECTION)

const mapSections = <Field extends keyof SectionConfig>(field: Field) =>
  Object.fromEntries(sections.map(section => [section, SECTION_CONFIG[section][field]])) as Readonly<
    Record<SectionName, SectionConfig[Field]>
  >

export const SECTION_FORM_MAP = mapSections('formIds')

/** The sections that each kind of applicant fills in, in order. */
export const FLOW_SECTIONS: Readonly<Record<ResumeFlow, readonly SectionName[]>> = {
  [RESUME_FLOW.NORMAL]: sections.filter(section => section !== SECTION.EXISTING_INFO),
  [RESUME_FLOW.EXISTING]: [
    SECTION.CONTACT,
    SECTION.LOAN,
    SECTION.HKID,
    SECTION.PROMO,
    SECTION.EXPENSE,
    SECTION.RESIDENTIAL,
    SECTION.EXISTING_INFO,
    SECTION.TNC,
  ],
  [RESUME_FLOW.ZOLVA]: [SECTION.CONTACT, SECTION.LOAN, SECTION.HKID, SECTION.PROMO, SECTION.EXPENSE, SECTION.TNC],
}

/** Returns the progress in percent. `current` is the number of finished steps, `max` that of all steps. */
export const getFormProgress = ({ current, max = 12 }: { current: number; max?: number }) => (current / max) * 100

/**
 * Returns the section of the loan application that a step belongs to. `stepName` is a key or a value of `SECTION`, in
 * any letter case. Undefined for other names.
 */
export function stepNameToSection(stepName: string | null | undefined) {
  const name = stepName?.trim().toLowerCase()
  return Object.entries(SECTION).find(entry => entry.some(known => known.toLowerCase() === name))?.[1]
}

/**
 * Returns the ids of the forms that an applicant had reached when the application was saved at `stepName`. If
 * `stepName` is missing or isn't in `flow`, returns all forms of `flow`.
 */
export function getAllowedForms(flow: ResumeFlow, stepName: string | null | undefined) {
  const flowSections = FLOW_SECTIONS[flow] ?? []
  const saved = stepNameToSection(stepName)
  const savedAt = flowSections.findIndex(section => section === saved)
  // A step that isn't in the flow is usually a later one, such as the preview.
  const reached = savedAt < 0 ? flowSections : flowSections.slice(0, savedAt + 1)
  return new Set(reached.flatMap(section => SECTION_FORM_MAP[section]))
}
