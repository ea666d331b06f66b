import { formResponseSelector } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

/**
 * Whether this applicant has sent an application from this device that has not come to its end. Until then they can send
 * no other. Somebody else can.
 */
export async function isSubmitted(customerId: string | undefined) {
  // Always read, though the state may know: meanwhile the step opens its next screen, which would cover the alert.
  const record = await applicationRecord.read()
  const isOwn = record?.customerId === customerId
  return !!((isOwn && record?.referenceNumber) || formResponseSelector(store.getState())?.referenceNumber)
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
