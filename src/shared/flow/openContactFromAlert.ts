import { goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

/**
 * Closes the alert on top and opens the contact screen above the form. Use it when a request has no answer, and only
 * the lender's staff can find out whether it arrived.
 */
export function openContactFromAlert() {
  goBack()
  navigate(ROUTES.ContactUs)
}
