import { ROUTES } from '@/core/tables/routes'
import { comingSoon } from '@/shared/flow/ComingSoon'
import { popUps } from '@/shared/flow/popUpScreens'
import { quitOffer } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, type Screen } from '@/ui/stack/ScreenStack'

/** The first screen looks the loan up. */
export const loanConfirmationScreens: Screen[] = [
  {
    name: ROUTES.SearchOldLoanRecord,
    title: 'common:loans_confirm_title',
    getComponent: onDemand(async () => (await import('./login/LoanConfirmation')).LoanConfirmation),
    params: { allowBack: false, ...quitOffer },
  },
  {
    name: ROUTES.LoanConfirmationOTP,
    title: 'common:otp_verification',
    getComponent: onDemand(async () => (await import('@/shared/otp/OtpPage')).OtpPage),
  },
  {
    name: ROUTES.LoanConfirmationDetail,
    title: 'common:loan_information_summary',
    getComponent: comingSoon,
    params: { allowBack: false, ...quitOffer },
  },
  { name: ROUTES.LoanDeclaration, title: 'common:declaration', getComponent: comingSoon, params: quitOffer },
  { name: ROUTES.DirectDebitAuthorization, title: 'common:dda', getComponent: comingSoon, params: quitOffer },
  {
    name: ROUTES.BorrowerDeclaration,
    title: 'common:declaration_by_the_borrower',
    getComponent: comingSoon,
    params: quitOffer,
  },
  {
    name: ROUTES.LoanConfirmationSummary,
    title: 'common:loan_confirmation_summary',
    getComponent: comingSoon,
    params: quitOffer,
  },
  {
    name: ROUTES.LoanCompleted,
    title: 'common:loan_completed',
    getComponent: comingSoon,
    params: { allowBack: false },
  },
  { name: ROUTES.LoanAgreement, title: 'common:loan_agreement', getComponent: comingSoon, params: quitOffer },
  { name: ROUTES.LoanAgreementForLoanCompleted, title: 'common:loan_agreement', getComponent: comingSoon },
  {
    name: ROUTES.SubTotalPopUp,
    getComponent: onDemand(async () => (await import('./loan/SubTotalPopUp')).SubTotalPopUp),
    ...modal,
  },
  ...popUps,
]
