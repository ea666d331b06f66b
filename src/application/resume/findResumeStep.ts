import { SECTION, stepNameToSection } from '@/core/helpers/sections'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/** Steps that have no section in `SECTION`. */
const OTHER_STEPS: readonly RouteName[] = [
  ROUTES.Declaration,
  ROUTES.ExistingCustomerUpdate,
  ROUTES.MaritalStatus,
  ROUTES.Preview,
]

/**
 * Returns the screen at which an unfinished application continues. Usually this is `savedStep`, the name that the
 * lender has stored. If the application can't continue at that step, returns the screen for the contact details.
 */
export function findResumeStep(savedStep: string | undefined): RouteName {
  const other = OTHER_STEPS.find(step => step === savedStep)
  if (other) return other
  const section = stepNameToSection(savedStep)
  if (section && section !== SECTION.MGM && section !== SECTION.EXISTING_INFO) return section
  return ROUTES.MobileVerificationInfo
}
