import { showAlert } from '@/core/alerts'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

/**
 * Returns whether this phone remembers an application that this applicant has submitted. Until that application ends,
 * they can't submit another one. After a lost answer, returns false until the lender has confirmed the application.
 * `checkSubmittedApplication` can ask the lender for that. `customerId` is the identity card number, such as
 * "A123456-3".
 */
export async function hasSubmittedApplication(customerId: string | undefined) {
  const record = await applicationRecord.read()
  return !!record && record.customerId === customerId
}

/**
 * Shows an alert that the applicant has already submitted an application. `onPress` is called by its only button, and
 * must close the alert. By default it opens the home screen.
 */
export const showAlreadySubmitted = (onPress = () => navigate(ROUTES.HomeScreen)) =>
  showAlert(
    {
      header: 'resumeApplication:appl_completed.title',
      message: 'resumeApplication:appl_completed.description',
      primaryBtnTitle: 'resumeApplication:appl_completed.ok_got_it',
    },
    { primaryBtnOnClick: onPress, showCloseIcon: false },
  )
