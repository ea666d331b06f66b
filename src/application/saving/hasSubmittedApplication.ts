import { showAlert } from '@/core/alerts'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

/**
 * Returns whether this applicant has submitted an application from this phone that is still in progress. Until it ends,
 * they can't submit another one. Other applicants can.
 */
export async function hasSubmittedApplication(customerId: string | undefined) {
  const record = await applicationRecord.read()
  return !!record && record.customerId === customerId
}

/**
 * Shows that the applicant has already submitted an application. `leave` runs when the button is pressed; by default it
 * opens the home screen.
 */
export const showAlreadySubmitted = (leave = () => navigate(ROUTES.HomeScreen)) =>
  showAlert(
    {
      header: 'resumeApplication:appl_completed.title',
      message: 'resumeApplication:appl_completed.description',
      primaryBtnTitle: 'resumeApplication:appl_completed.ok_got_it',
    },
    { primaryBtnOnClick: leave, showCloseIcon: false },
  )
