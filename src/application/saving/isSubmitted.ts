import { showAlert } from '@/core/alerts'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

/**
 * Whether this applicant has sent an application from this device that has not come to its end. Until then they can send
 * no other. Somebody else can.
 */
export async function isSubmitted(customerId: string | undefined) {
  const record = await applicationRecord.read()
  return !!record && record.customerId === customerId
}

export const tellSubmitted = (leave = () => navigate(ROUTES.HomeScreen)) =>
  showAlert(
    {
      header: 'resumeApplication:appl_completed.title',
      message: 'resumeApplication:appl_completed.description',
      primaryBtnTitle: 'resumeApplication:appl_completed.ok_got_it',
    },
    { primaryBtnOnClick: leave, showCloseIcon: false },
  )
