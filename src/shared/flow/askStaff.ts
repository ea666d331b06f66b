import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

/**
 * Whether documents or a wish for further products have arrived, the lender's staff alone can tell. From the alert that says
 * so it leads to them; what was being sent stays beneath.
 */
export function askStaff() {
  goBack()
  navigate(ROUTES.ContactUs)
}
