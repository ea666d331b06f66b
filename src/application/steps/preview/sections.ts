import type { ComponentType } from 'react'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import type { TextKey } from '@/i18n/translator'
import { Contact, Employment, Expense, Loan, MGM, Personal, Promotions, Residential } from './cards'
import { ExistingInfoUpdate } from './ExistingInfoUpdate'
import { HKID } from './HKID'
import { TermsAndConditions } from './TermsAndConditions'

type Section = {
  title: TextKey
  Card: ComponentType
  /** The screen that changes the section. Without it there is no edit button. */
  editRoute?: RouteName
}

/** The title, the content and the edit screen of each section of the preview. */
export const SECTIONS = {
  mgm: { title: 'common:mgm', Card: MGM, editRoute: ROUTES.EditMGM },
  contact: { title: 'mobileVerification:title', Card: Contact, editRoute: ROUTES.EditContact },
  loan: { title: 'common:loan_information', Card: Loan, editRoute: ROUTES.EditLoanRequest },
  hkid: { title: 'preview:hkid_info', Card: HKID },
  personal: { title: 'preview:personal_info', Card: Personal, editRoute: ROUTES.EditPersonalInfo },
  promotions: { title: 'common:promotions', Card: Promotions, editRoute: ROUTES.EditPromo },
  expense: { title: 'common:expenses', Card: Expense, editRoute: ROUTES.EditExpense },
  residential: { title: 'common:residential_information', Card: Residential, editRoute: ROUTES.EditResidential },
  employment: { title: 'preview:occupation_or_company_details', Card: Employment, editRoute: ROUTES.EditOccupation },
  tnc: { title: 'common:terms_and_conditions', Card: TermsAndConditions },
  updateExistingInfo: {
    title: 'preview:update_information',
    Card: ExistingInfoUpdate,
    editRoute: ROUTES.ExistingCustomerUpdate,
  },
} satisfies Record<string, Section>

type SectionKey = keyof typeof SECTIONS

const PREVIEW_SECTIONS: SectionKey[] = [
  'mgm',
  'contact',
  'loan',
  'hkid',
  'personal',
  'promotions',
  'expense',
  'residential',
  'employment',
  'tnc',
]
const EXISTING_PREVIEW_SECTIONS: SectionKey[] = [
  'contact',
  'loan',
  'hkid',
  'promotions',
  'expense',
  'updateExistingInfo',
  'tnc',
]
const ZOLVA_PREVIEW_SECTIONS: SectionKey[] = ['contact', 'loan', 'hkid', 'promotions', 'expense', 'tnc']

type ApplicantInfo = {
  isAccountHolder: boolean
  isExistingCustomer: boolean
  /** The applicant came by a friend's link, or has resumed an application with a referral code. */
  isReferred: boolean
  hasPromotions: boolean
}

/**
 * Returns the keys of the sections that the preview shows, in order. For a logged-in customer (`isAccountHolder`),
 * `isExistingCustomer` makes no difference.
 */
export function getPreviewSections({ isAccountHolder, isExistingCustomer, isReferred, hasPromotions }: ApplicantInfo) {
  const sections = isAccountHolder
    ? ZOLVA_PREVIEW_SECTIONS
    : isExistingCustomer
      ? EXISTING_PREVIEW_SECTIONS
      : PREVIEW_SECTIONS
  return sections.filter(key => (key !== 'mgm' || isReferred) && (key !== 'promotions' || hasPromotions))
}
