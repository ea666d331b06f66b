import { ROUTES } from '@/core/tables/routes'
import { popUpScreens } from '@/shared/flow/popUpScreens'
import { quitOfferButton } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, noHeader, type Screen } from '@/ui/stack/ScreenStack'

const otpPage = onDemand(async () => (await import('@/shared/otp/OtpPage')).OtpPage)

/** Marks a loan that was applied for online, for the screens that branch loans use too. */
const online = { loanType: 'STL' } as const

/**
 * The screens of an online loan, from the offer to the signature. The first one is the login, for customers whose
 * application isn't on this phone.
 */
export const loanOfferScreens: Screen[] = [
  {
    name: ROUTES.LoginLoanOffer,
    title: 'common:loan_offer',
    getComponent: onDemand(async () => (await import('./LoginLoanOffer')).LoginLoanOffer),
    params: { allowBack: false, ...quitOfferButton },
  },
  { name: ROUTES.LoanOfferOTP, title: 'common:otp_verification', getComponent: otpPage },
  {
    name: ROUTES.ReceiveLoanOffer,
    title: 'loanOffer:heres_your_offer',
    getComponent: onDemand(async () => (await import('./reveal/ReceiveLoanOffer')).ReceiveLoanOffer),
    options: noHeader,
    params: { allowBack: false, ...quitOfferButton },
  },
  {
    name: ROUTES.BankAccountInfo,
    title: 'common:bank_account_info',
    getComponent: onDemand(async () => (await import('./bank/BankAccountInfo')).BankAccountInfo),
    params: { allowBack: false },
  },
  {
    name: ROUTES.UploadBankDocs,
    title: 'common:document_submission',
    getComponent: onDemand(async () => (await import('./bank/UploadBankDocs')).UploadBankDocs),
    params: { allowBack: false },
  },
  {
    name: ROUTES.AcceptLoanOffer,
    getComponent: onDemand(async () => (await import('./reveal/AcceptLoanOffer')).AcceptLoanOffer),
    params: { allowBack: false },
  },
  {
    name: ROUTES.UploadBankDocsSuccessfully,
    title: 'common:information_submitted',
    getComponent: onDemand(async () => (await import('./bank/UploadBankDocsSuccessfully')).UploadBankDocsSuccessfully),
    params: { allowBack: false },
  },
  {
    name: ROUTES.STLLoanConfirmation,
    title: 'common:loans_confirm_title',
    getComponent: onDemand(async () => (await import('@/offer/branch/LoanConfirmation')).LoanConfirmation),
    params: { ...online, allowBack: false, ...quitOfferButton },
  },
  {
    name: ROUTES.AccountConfirmed,
    getComponent: onDemand(async () => (await import('./bank/AccountConfirmed')).AccountConfirmed),
    params: { allowBack: false, ...quitOfferButton },
  },
  {
    name: ROUTES.VerificationToLoanConfirmation,
    title: 'common:otp_verification',
    getComponent: otpPage,
    params: online,
  },
  {
    name: ROUTES.LoanSummary,
    title: 'common:loan_information_summary',
    getComponent: onDemand(async () => (await import('./confirmation/LoanSummary')).LoanSummary),
    params: { ...online, allowBack: false, hideRipple: true, ...quitOfferButton },
  },
  {
    name: ROUTES.LoanDeclaration,
    title: 'common:declaration',
    getComponent: onDemand(async () => (await import('@/offer/signing/agreements/LoanDeclaration')).LoanDeclaration),
    params: { ...online, ...quitOfferButton },
  },
  {
    name: ROUTES.DirectDebitAuthorization,
    title: 'common:dda',
    getComponent: onDemand(
      async () => (await import('@/offer/signing/agreements/DirectDebitAuthorization')).DirectDebitAuthorization,
    ),
    params: { ...online, ...quitOfferButton },
  },
  {
    name: ROUTES.BorrowerDeclaration,
    title: 'common:declaration_by_the_borrower',
    getComponent: onDemand(
      async () => (await import('@/offer/signing/agreements/BorrowerDeclaration')).BorrowerDeclaration,
    ),
    params: { ...online, ...quitOfferButton },
  },
  {
    name: ROUTES.LoanConfirmationSummary,
    title: 'common:loan_confirmation_summary',
    getComponent: onDemand(
      async () => (await import('@/offer/signing/summary/LoanConfirmationSummary')).LoanConfirmationSummary,
    ),
    params: { ...online, ...quitOfferButton },
  },
  {
    name: ROUTES.LoanCompleted,
    title: 'common:loan_completed',
    getComponent: onDemand(async () => (await import('@/offer/signing/completed/LoanCompleted')).LoanCompleted),
    params: { ...online, allowBack: false },
  },
  {
    name: ROUTES.LoanAgreement,
    title: 'common:loan_agreement',
    getComponent: onDemand(async () => (await import('@/offer/signing/agreements/LoanAgreement')).LoanAgreement),
    params: { ...online, ...quitOfferButton },
  },
  {
    name: ROUTES.LoanAgreementForLoanCompleted,
    title: 'common:loan_agreement',
    getComponent: onDemand(
      async () =>
        (await import('@/offer/signing/completed/LoanAgreementForLoanCompleted')).LoanAgreementForLoanCompleted,
    ),
    params: online,
  },
  {
    name: ROUTES.ChangeLoanRequest,
    title: 'changeLoanRequest:installment_credit_heading',
    getComponent: onDemand(async () => (await import('./changeRequest/ChangeLoanRequest')).ChangeLoanRequest),
  },
  {
    name: ROUTES.ChangeLoanRequestCompleted,
    title: 'changeLoanRequest:changeLoanRequestCompleted',
    getComponent: onDemand(
      async () => (await import('./changeRequest/ChangeLoanRequestCompleted')).ChangeLoanRequestCompleted,
    ),
    params: { allowBack: false },
  },
  {
    name: ROUTES.SubTotalPopUp,
    getComponent: onDemand(async () => (await import('./confirmation/SubTotalPopUp')).SubTotalPopUp),
    ...modal,
  },
  ...popUpScreens,
]
