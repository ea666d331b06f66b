import { ROUTES } from '@/core/tables/routes'
import { quitApprovalButton } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { noHeader, type Screen } from '@/ui/stack/ScreenStack'

/**
 * The screens of prioritised approvals, and the two stacks in which customers accept an online offer or confirm a
 * branch loan.
 */
export const offerScreens: Screen[] = [
  {
    name: ROUTES.LoanOffer,
    getComponent: onDemand(async () => (await import('./navigators')).LoanOfferNavigator),
    options: noHeader,
  },
  {
    name: ROUTES.LoanConfirmation,
    getComponent: onDemand(async () => (await import('./navigators')).LoanConfirmationNavigator),
    options: noHeader,
  },

  // Prioritised approval
  {
    name: ROUTES.ApprovalLoan,
    title: 'approvalLoan:input_header',
    getComponent: onDemand(async () => (await import('./approval/ApprovalLoan')).ApprovalLoan),
    params: { allowBack: false, ...quitApprovalButton },
  },
  {
    name: ROUTES.ApprovalLoanInformation,
    title: 'approvalLoan:loan_offer_header',
    getComponent: onDemand(async () => (await import('./approval/ApprovalLoanInformation')).ApprovalLoanInformation),
    params: quitApprovalButton,
  },
  {
    name: ROUTES.ApprovalLoanDeclaration,
    title: 'approvalLoan:customer_declaration_title',
    getComponent: onDemand(async () => (await import('./approval/ApprovalLoanDeclaration')).ApprovalLoanDeclaration),
    params: quitApprovalButton,
  },
  {
    name: ROUTES.ApprovalLoanSummary,
    title: 'approvalLoan:loan_information_summary',
    getComponent: onDemand(async () => (await import('./approval/ApprovalLoanSummary')).ApprovalLoanSummary),
    params: quitApprovalButton,
  },
  {
    name: ROUTES.ApprovalLoanCompleted,
    title: 'common:loan_completed',
    getComponent: onDemand(async () => (await import('./approval/ApprovalLoanCompleted')).ApprovalLoanCompleted),
    params: { allowBack: false },
  },
]
