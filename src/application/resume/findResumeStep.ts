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
 * Returns the step at which a saved application continues. `saved` may be an alert that was above the step. Then it is
 * the first step, with all answers filled in.
 */
export function findResumeStep(saved: string | undefined): RouteName {
  const other = OTHER_STEPS.find(step => step === saved)
  if (other) return other
  const section = stepNameToSection(saved)
  if (section && section !== SECTION.MGM && section !== SECTION.EXISTING_INFO) return section
  return ROUTES.MobileVerificationInfo
}
