import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

/**
 * Shows an alert that the loan is signed, with its reference number. Use it if the borrower may not see the result
 * screen, because they have left the loan or opened another screen above it.
 */
export const showSignedAlert = (referenceNumber?: string) =>
  navigate(ROUTES.AlertPopUp, {
    // In the header, because the message would turn the number into a phone link.
    header: referenceNumber && `${i18n.t('swa:ref_no')} ${referenceNumber}`,
    message: i18n.t('approvalLoan:your_loan_confirmed'),
  })
