import { ROUTES } from './routes'

/** The application, from the number of its applicant to the thanks, and whatever changes or resumes it. */
export const applicationSteps = [
  ROUTES.MobileVerificationInfo,
  ROUTES.MarketingOptOutForm,
  ROUTES.ClickAgreeScreen,
  ROUTES.LoanRequest,
  ROUTES.HkidSelection,
  ROUTES.HkidTutorial,
  ROUTES.HKIDInfo,
  ROUTES.PersonalInfo,
  ROUTES.Promotions,
  ROUTES.Expense,
  ROUTES.Declaration,
  ROUTES.ExistingCustomerUpdate,
  ROUTES.MaritalStatus,
  ROUTES.Residential,
  ROUTES.Occupation,
  ROUTES.EmploymentInfo,
  ROUTES.Preview,
  ROUTES.EditMGM,
  ROUTES.EditContact,
  ROUTES.EditZolvaContact,
  ROUTES.EditLoanRequest,
  ROUTES.EditPersonalInfo,
  ROUTES.EditPromo,
  ROUTES.EditExpense,
  ROUTES.EditDeclaration,
  ROUTES.EditMaritalStatus,
  ROUTES.EditOccupation,
  ROUTES.EditResidential,
  ROUTES.SubmitApplication,
  ROUTES.LoanApplThankYou,
  ROUTES.SummaryInfoResumeApplication,
] as const

/** Screens of a flow. Here begins the check for idleness. */
export const startTimerRoutes: readonly string[] = [
  // Documents from the menu
  ROUTES.DocumentSubmission,

  // Application
  ROUTES.OTPVerification,
  ROUTES.VerifyInfoResumeApplication,
  ...applicationSteps,

  // Loan offer
  ROUTES.LoanOffer,
  ROUTES.LoginLoanOffer,
  ROUTES.LoanOfferOTP,
  ROUTES.ReceiveLoanOffer,
  ROUTES.BankAccountInfo,
  ROUTES.UploadBankDocs,
  ROUTES.STLLoanConfirmation,
  ROUTES.VerificationToLoanConfirmation,
  ROUTES.LoanSummary,
  ROUTES.LoanDeclaration,
  ROUTES.DirectDebitAuthorization,
  ROUTES.BorrowerDeclaration,
  ROUTES.LoanConfirmationSummary,
  ROUTES.LoanAgreement,
  ROUTES.ChangeLoanRequest,

  // Loan confirmation, beside the screens that it shares with the offer
  ROUTES.LoanConfirmation,
  ROUTES.SearchOldLoanRecord,
  ROUTES.LoanConfirmationOTP,
  ROUTES.LoanConfirmationDetail,

  // Prioritised approval
  ROUTES.ApprovalLoan,
  ROUTES.ApprovalLoanInformation,
  ROUTES.ApprovalLoanDeclaration,
  ROUTES.ApprovalLoanSummary,

  // Account forms
  ROUTES.ZolvaMobileVerificationInfo,
  ROUTES.ZolvaRegistration,
  ROUTES.ZolvaAutoPayService,
  ROUTES.ZolvaUploadBankProof,
  ROUTES.IncreaseCreditLimit,
  ROUTES.IncreaseCreditSubmit,
  ROUTES.FundTransfer,
  ROUTES.FundTransferConfirmation,
  ROUTES.CompanyInfo,
  ROUTES.CompanySubmit,
  ROUTES.ZolvaResidential,
  ROUTES.ResidentialSubmit,
  ROUTES.ForgotPassword,
  ROUTES.ForgotUsername,
  ROUTES.Repayment,
]

/** Where the account rests. What a visitor has open may lie beneath, and goes on expiring. */
export const restsOfAccount: readonly string[] = [
  ROUTES.ZolvaHome,
  ROUTES.ZolvaLanding,
  ROUTES.ZolvaLogin,
  ROUTES.FundTransferSuccessful,
  ROUTES.ResidentialSubmitSuc,
  ROUTES.CompanySubmitSuc,
  ROUTES.IncreaseCreditSuc,
  ROUTES.ZolvaUploadBankProofSuc,
]

/** Home pages and the ends of flows. Here it ends. */
export const stopTimerRoutes: readonly string[] = [
  ROUTES.LoanCompleted,
  ROUTES.LoanAgreementForLoanCompleted,
  ROUTES.ChangeLoanRequestCompleted,
  ROUTES.AcceptLoanOffer,
  ROUTES.UploadBankDocsSuccessfully,
  ROUTES.AccountConfirmed,
  ROUTES.HomeScreen,
  ROUTES.SubmissionUploadPage,
  ROUTES.SelectProductPage,
  ROUTES.SpecialNotice,
  ...restsOfAccount,
]
