import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

/**
 * Whoever has left a loan while it was being signed, or opened something over it, may never see its last page, and gets the
 * number all the same.
 */
export const tellSigned = (referenceNumber?: string) =>
  navigate(ROUTES.AlertPopUp, {
    // Among the words of the message it could be dialled.
    header: referenceNumber && `${i18n.t('swa:ref_no')} ${referenceNumber}`,
    message: i18n.t('approvalLoan:your_loan_confirmed'),
  })
