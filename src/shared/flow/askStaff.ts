import { goBack, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

/**
 * Whether documents or a wish for further products have arrived, the lender's staff alone can tell. From the alert that says
 * so it leads to them; what was being sent stays beneath, also when their page was open before. `navigate` would go back to
 * that one, and close all that came since.
 */
export function askStaff() {
  goBack()
  navigationRef.navigate(ROUTES.ContactUs)
}
