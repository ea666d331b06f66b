import { SECTION, stepNameToSection } from '@/core/helpers/sections'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/** Steps without a section of their own. */
const OTHER_STEPS: readonly RouteName[] = [
  ROUTES.Declaration,
  ROUTES.ExistingCustomerUpdate,
  ROUTES.MaritalStatus,
  ROUTES.Preview,
]

/**
 * The step at which an application goes on. What was saved as a step may have been an alert that lay over it: then it is
 * the first step, with everything filled in.
 */
export function findStep(saved: string | undefined): RouteName {
  const other = OTHER_STEPS.find(step => step === saved)
  if (other) return other
  const section = stepNameToSection(saved)
  if (section && section !== SECTION.MGM && section !== SECTION.EXISTING_INFO) return section
  return ROUTES.MobileVerificationInfo
}
