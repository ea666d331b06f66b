import { ROUTES } from '@/core/tables/routes'
import { popUpScreens } from '@/shared/flow/popUpScreens'
import { quitOfferButton } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, type Screen } from '@/ui/stack/ScreenStack'

/** The screens that confirm a branch loan. The first one finds the loan. */
export const loanConfirmationScreens: Screen[] = [
  {
    name: ROUTES.SearchOldLoanRecord,
    title: 'common:loans_confirm_title',
    getComponent: onDemand(async () => (await import('./LoanConfirmation')).LoanConfirmation),
    params: { allowBack: false, ...quitOfferButton },
  },
  {
    name: ROUTES.LoanConfirmationOTP,
    title: 'common:otp_verification',
    getComponent: onDemand(async () => (await import('@/shared/otp/OtpPage')).OtpPage),
  },
  {
    name: ROUTES.LoanConfirmationDetail,
    title: 'common:loan_information_summary',
    getComponent: onDemand(async () => (await import('./LoanConfirmationDetail')).LoanConfirmationDetail),
    params: { allowBack: false, ...quitOfferButton },
  },
  {
    name: ROUTES.LoanDeclaration,
    title: 'common:declaration',
    getComponent: onDemand(async () => (await import('@/offer/signing/agreements/LoanDeclaration')).LoanDeclaration),
    params: quitOfferButton,
  },
  {
    name: ROUTES.DirectDebitAuthorization,
    title: 'common:dda',
    getComponent: onDemand(
      async () => (await import('@/offer/signing/agreements/DirectDebitAuthorization')).DirectDebitAuthorization,
    ),
    params: quitOfferButton,
  },
  {
    name: ROUTES.BorrowerDeclaration,
    title: 'common:declaration_by_the_borrower',
    getComponent: onDemand(
      async () => (await import('@/offer/signing/agreements/BorrowerDeclaration')).BorrowerDeclaration,
    ),
    params: quitOfferButton,
  },
  {
    name: ROUTES.LoanConfirmationSummary,
    title: 'common:loan_confirmation_summary',
    getComponent: onDemand(
      async () => (await import('@/offer/signing/summary/LoanConfirmationSummary')).LoanConfirmationSummary,
    ),
    params: quitOfferButton,
  },
  {
    name: ROUTES.LoanCompleted,
    title: 'common:loan_completed',
    getComponent: onDemand(async () => (await import('@/offer/signing/completed/LoanCompleted')).LoanCompleted),
    params: { allowBack: false },
  },
  {
    name: ROUTES.LoanAgreement,
    title: 'common:loan_agreement',
    getComponent: onDemand(async () => (await import('@/offer/signing/agreements/LoanAgreement')).LoanAgreement),
    params: quitOfferButton,
  },
  {
    name: ROUTES.LoanAgreementForLoanCompleted,
    title: 'common:loan_agreement',
    getComponent: onDemand(
      async () =>
        (await import('@/offer/signing/completed/LoanAgreementForLoanCompleted')).LoanAgreementForLoanCompleted,
    ),
  },
  {
    name: ROUTES.SubTotalPopUp,
    getComponent: onDemand(async () => (await import('@/offer/online/confirmation/SubTotalPopUp')).SubTotalPopUp),
    ...modal,
  },
  ...popUpScreens,
]
