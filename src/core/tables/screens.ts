import { ROUTES, type RouteName } from './routes'

type Kind =
  /** Lies over a screen, and goes with it. */
  | 'popup'
  /** Only tells something, wherever somebody has come from: it never closes a form. */
  | 'reading'
  /**
   * Somebody fills in, signs or sends something. Here begins the check for idleness. Each new form is one of these, though
   * some that don't begin it stand under `other`.
   */
  | 'form'
  /** The same in the application, from the number of its applicant to the thanks, or where that is changed or resumed. */
  | 'step'
  /** The end of a flow, or home. Here ends the check for idleness. */
  | 'end'
  /** The same in the account. What a visitor has open may lie beneath, and goes on expiring. */
  | 'rest'
  /**
   * Knows what it was opened for: a code that was sent, a login that was refused. The next is of somebody else, so it always
   * opens anew.
   */
  | 'request'
  /** None of these: the check for idleness goes on here if it runs. */
  | 'other'

/**
 * What links and messages may open by name: a screen of the app, one of the account area, or one only for those who have not
 * logged in. All others are closed to the outside: some act as soon as they open, some make no sense without the step before.
 */
type OpenTo = 'app' | 'account' | 'login'

/** What each screen is, and where it is shown if it can be opened from outside. */
const SCREENS: { readonly [route in RouteName]: readonly [Kind, OpenTo?] } = {
  // Popups
  [ROUTES.PopUp]: ['popup'],
  [ROUTES.AlertPopUp]: ['popup'],
  [ROUTES.UploadPopUp]: ['popup'],
  [ROUTES.SubTotalPopUp]: ['popup'],
  [ROUTES.PickerPopUp]: ['popup'],
  [ROUTES.DatePickerPopUp]: ['popup'],

  // First run, home and what is read
  [ROUTES.AppUsage]: ['other'],
  [ROUTES.Onboarding]: ['other'],
  [ROUTES.OnboardingTutorial]: ['other', 'app'],
  [ROUTES.HomeScreen]: ['end', 'app'],
  [ROUTES.SpecialNotice]: ['end'],
  [ROUTES.AppInfoAndPolicy]: ['reading', 'app'],
  [ROUTES.ContactUs]: ['reading', 'app'],
  [ROUTES.PdfViewer]: ['reading'],
  [ROUTES.WebView]: ['reading'],
  [ROUTES.Notification]: ['reading', 'app'],
  [ROUTES.NotificationView]: ['reading'],
  [ROUTES.NotificationContent]: ['reading'],

  // Application
  [ROUTES.TutorialScreen]: ['other', 'app'],
  [ROUTES.TnC]: ['other'],
  [ROUTES.MGMReferral]: ['other'],
  [ROUTES.MobileVerificationInfo]: ['step'],
  [ROUTES.ZolvaMobileVerificationInfo]: ['form'],
  [ROUTES.MarketingOptOutForm]: ['step'],
  [ROUTES.ClickAgreeScreen]: ['step'],
  [ROUTES.LoanRequest]: ['step'],
  [ROUTES.HkidSelection]: ['step'],
  [ROUTES.HkidTutorial]: ['step'],
  [ROUTES.UploadTu]: ['other'],
  [ROUTES.HKIDInfo]: ['step'],
  [ROUTES.PersonalInfo]: ['step'],
  [ROUTES.Promotions]: ['step'],
  [ROUTES.Expense]: ['step'],
  [ROUTES.Declaration]: ['step'],
  [ROUTES.ExistingCustomerUpdate]: ['step'],
  [ROUTES.MaritalStatus]: ['step'],
  [ROUTES.Residential]: ['step'],
  [ROUTES.Occupation]: ['step'],
  [ROUTES.EmploymentInfo]: ['step'],
  [ROUTES.Preview]: ['step'],
  [ROUTES.EditMGM]: ['step'],
  [ROUTES.EditContact]: ['step'],
  [ROUTES.EditZolvaContact]: ['step'],
  [ROUTES.EditLoanRequest]: ['step'],
  [ROUTES.EditPersonalInfo]: ['step'],
  [ROUTES.EditPromo]: ['step'],
  [ROUTES.EditExpense]: ['step'],
  [ROUTES.EditDeclaration]: ['step'],
  [ROUTES.EditMaritalStatus]: ['step'],
  [ROUTES.EditResidential]: ['step'],
  [ROUTES.EditOccupation]: ['step'],
  [ROUTES.SubmitApplication]: ['step'],
  [ROUTES.LoanApplThankYou]: ['step'],
  [ROUTES.VerifyInfoResumeApplication]: ['form'],
  [ROUTES.SummaryInfoResumeApplication]: ['step'],

  // Loan offer
  [ROUTES.LoanOffer]: ['form', 'app'],
  [ROUTES.LoginLoanOffer]: ['form'],
  [ROUTES.LoanOfferOTP]: ['form'],
  [ROUTES.ReceiveLoanOffer]: ['form'],
  [ROUTES.BankAccountInfo]: ['form'],
  [ROUTES.UploadBankDocs]: ['form'],
  [ROUTES.UploadBankDocsSuccessfully]: ['end'],
  [ROUTES.AcceptLoanOffer]: ['end'],
  [ROUTES.ChangeLoanRequest]: ['form'],
  [ROUTES.ChangeLoanRequestCompleted]: ['end'],
  [ROUTES.STLLoanConfirmation]: ['form'],
  [ROUTES.AccountConfirmed]: ['end'],
  [ROUTES.VerificationToLoanConfirmation]: ['form'],

  // Loan of a branch
  [ROUTES.LoanConfirmation]: ['form', 'app'],
  [ROUTES.SearchOldLoanRecord]: ['form'],
  [ROUTES.LoanConfirmationOTP]: ['form'],
  [ROUTES.LoanConfirmationDetail]: ['form'],

  // Signing, which both share
  [ROUTES.LoanSummary]: ['form'],
  [ROUTES.LoanDeclaration]: ['form'],
  [ROUTES.DirectDebitAuthorization]: ['form'],
  [ROUTES.BorrowerDeclaration]: ['form'],
  [ROUTES.LoanConfirmationSummary]: ['form'],
  [ROUTES.LoanAgreement]: ['form'],
  [ROUTES.LoanCompleted]: ['end'],
  [ROUTES.LoanAgreementForLoanCompleted]: ['end'],

  // Prioritised approval
  [ROUTES.ApprovalLoan]: ['form', 'app'],
  [ROUTES.ApprovalLoanInformation]: ['form'],
  [ROUTES.ApprovalLoanDeclaration]: ['form'],
  [ROUTES.ApprovalLoanSummary]: ['form'],
  [ROUTES.ApprovalLoanCompleted]: ['other'],

  // Documents
  [ROUTES.DocumentSubmission]: ['form', 'app'],
  [ROUTES.DocumentSubmissionContact]: ['other'],
  [ROUTES.DocumentSubmissionUpload]: ['other'],
  [ROUTES.DocumentSubmissionSuccessful]: ['other'],
  [ROUTES.SubmissionLandingPage]: ['other'],
  // Not at its end yet, but finding the papers may take long.
  [ROUTES.SubmissionUploadPage]: ['end'],
  [ROUTES.SubmissionSuccessPage]: ['other'],

  // Friends, and the card after an application
  [ROUTES.MGMProgram]: ['reading', 'app'],
  [ROUTES.ZolvaMGMProgram]: ['reading', 'account'],
  [ROUTES.MGMTermsAndConditions]: ['other'],
  [ROUTES.SelectProductPage]: ['end'],
  [ROUTES.TermsPage]: ['other'],
  [ROUTES.TermsViewerPage]: ['other'],
  [ROUTES.SubmitSuccessfulPage]: ['other'],
  [ROUTES.CollectionPicker]: ['other'],

  // Ways into an account
  [ROUTES.ZolvaLanding]: ['rest'],
  [ROUTES.ZolvaLogin]: ['rest', 'login'],
  [ROUTES.ZolvaRegistration]: ['form', 'login'],
  [ROUTES.ZolvaRegistrationOTP]: ['other'],
  [ROUTES.ZolvaCreateLoginCredentials]: ['other'],
  [ROUTES.ForgotUsername]: ['form'],
  [ROUTES.ForgotPassword]: ['form'],
  [ROUTES.ForgotPasswordReset]: ['other'],
  [ROUTES.ZolvaResetPassword]: ['other'],
  [ROUTES.ZolvaChangePassword]: ['other'],
  [ROUTES.ZolvaSetNewPassword]: ['other'],
  [ROUTES.SecuritySetting]: ['other', 'account'],
  [ROUTES.BiometricLogin]: ['other'],
  [ROUTES.PasskeyBinding]: ['other'],
  [ROUTES.PasskeyBindingPersonalInfo]: ['other'],
  [ROUTES.DeviceBindingUnbind]: ['request'],
  [ROUTES.OTPVerification]: ['form'],
  [ROUTES.OtpPage]: ['request'],
  [ROUTES.GenericOtp]: ['other'],

  // Account
  [ROUTES.Zolva]: ['other', 'account'],
  [ROUTES.AccountActivation]: ['other'],
  [ROUTES.ZolvaHomeLanding]: ['other'],
  [ROUTES.ZolvaHome]: ['rest', 'account'],
  [ROUTES.RevolvingLoan]: ['other', 'account'],
  [ROUTES.RevolvingLoanDetails]: ['reading', 'account'],
  [ROUTES.ReopenSuspendedAccount]: ['other', 'account'],
  [ROUTES.ZolvaStatement]: ['reading', 'account'],
  [ROUTES.ZolvaTransaction]: ['reading', 'account'],
  [ROUTES.Repayment]: ['form', 'account'],
  [ROUTES.FundTransfer]: ['form', 'account'],
  [ROUTES.FundTransferConfirmation]: ['form'],
  [ROUTES.FundTransferSuccessful]: ['rest'],
  [ROUTES.IncreaseCreditLimit]: ['form', 'account'],
  [ROUTES.IncreaseCreditSubmit]: ['form'],
  [ROUTES.IncreaseCreditSuc]: ['rest'],

  // Settings of the account
  [ROUTES.ZolvaAccountSettings]: ['other', 'account'],
  [ROUTES.ZolvaNotificationPreference]: ['other', 'account'],
  [ROUTES.NotifyingMonthly]: ['other'],
  [ROUTES.UpdateEmailAddressPopUp]: ['other'],
  [ROUTES.ChangeEmailAddress]: ['other', 'account'],
  [ROUTES.ZolvaResidential]: ['form', 'account'],
  [ROUTES.ResidentialSubmit]: ['form'],
  [ROUTES.ResidentialSubmitSuc]: ['rest'],
  [ROUTES.CompanyInfo]: ['form', 'account'],
  [ROUTES.CompanySubmit]: ['form'],
  [ROUTES.CompanySubmitSuc]: ['rest'],
  [ROUTES.ZolvaAutoPayService]: ['form', 'account'],
  [ROUTES.ZolvaUploadBankProof]: ['form'],
  [ROUTES.ZolvaUploadBankProofSuc]: ['rest'],
}

const thatAre = (...kinds: Kind[]) =>
  (Object.keys(SCREENS) as RouteName[]).filter(route => kinds.includes(SCREENS[route][0]))

export const POPUPS: readonly string[] = thatAre('popup')
export const READING: readonly string[] = thatAre('reading')
export const OF_ONE_REQUEST: readonly string[] = thatAre('request')

export const applicationSteps: readonly RouteName[] = thatAre('step')
export const startTimerRoutes: readonly string[] = thatAre('step', 'form')
export const restsOfAccount: readonly string[] = thatAre('rest')
export const stopTimerRoutes: readonly string[] = thatAre('end')

export const isOpenToAll = (route: string): route is RouteName =>
  Object.hasOwn(SCREENS, route) && !!SCREENS[route as RouteName][1]

/** Shown inside the account area, after a login or in its place. */
export const isInAccountArea = (route: RouteName) => SCREENS[route][1] === 'account' || isForLogin(route)

/** Only for those who have not logged in. */
export const isForLogin = (route: RouteName) => SCREENS[route][1] === 'login'
