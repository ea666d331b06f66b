import { ROUTES, type RouteName } from './routes'

type Kind =
  /** Lies above a screen, and closes with it. */
  | 'popup'
  /** Shows information. Opening it never closes a form. */
  | 'reading'
  /**
   * The customer fills in, signs or submits something. Starts the session timer, which ends a flow after a while
   * without input. Use this for new forms. Forms that don't start the timer are `other`.
   */
  | 'form'
  /** Like `form`, for the screens of the loan application, from the phone number to the thank-you page. */
  | 'step'
  /** The end of a flow, or home. Stops the session timer. */
  | 'end'
  /** Like `end`, for the account area. The session timer continues while a visitor's flow is open. */
  | 'rest'
  /**
   * Belongs to one request, such as that of a one-time password. Each request opens a new screen, because the next one
   * may be for another person.
   */
  | 'request'
  /** Neither starts nor stops the session timer. */
  | 'other'

/**
 * For whom a push message can open a screen by its name. 'app': all users. 'account': customers after their login.
 * 'login': only visitors. Without a value, no push message can open it by name: the screen acts as soon as it opens, or
 * needs the step before. A link to the login can name the screen that opens after the login: one for 'app' or
 * 'account'. All other links are in `app/links/linking`.
 */
type OpenTo = 'app' | 'account' | 'login'

/** The kind of each screen, and for whom a push message can open it. */
const SCREENS: { readonly [route in RouteName]: readonly [Kind, OpenTo?] } = {
  // Popups
  [ROUTES.PopUp]: ['popup'],
  [ROUTES.AlertPopUp]: ['popup'],
  [ROUTES.UploadPopUp]: ['popup'],
  [ROUTES.SubTotalPopUp]: ['popup'],
  [ROUTES.PickerPopUp]: ['popup'],
  [ROUTES.DatePickerPopUp]: ['popup'],

  // First run, home and information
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

  // Loan from a branch
  [ROUTES.LoanConfirmation]: ['form', 'app'],
  [ROUTES.SearchOldLoanRecord]: ['form'],
  [ROUTES.LoanConfirmationOTP]: ['form'],
  [ROUTES.LoanConfirmationDetail]: ['form'],

  // Signing, for both kinds of loan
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
  // Stops the timer although the flow goes on, because finding the documents may take long.
  [ROUTES.SubmissionUploadPage]: ['end'],
  [ROUTES.SubmissionSuccessPage]: ['other'],

  // Referrals, and the credit card offered after an application
  [ROUTES.MGMProgram]: ['reading', 'app'],
  [ROUTES.ZolvaMGMProgram]: ['reading', 'account'],
  [ROUTES.MGMTermsAndConditions]: ['other'],
  [ROUTES.SelectProductPage]: ['end'],
  [ROUTES.TermsPage]: ['other'],
  [ROUTES.TermsViewerPage]: ['other'],
  [ROUTES.SubmitSuccessfulPage]: ['other'],
  [ROUTES.CollectionPicker]: ['other'],

  // Registration and login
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

  // Account settings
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

/** Returns the routes of these kinds. */
const routesOfKind = (...kinds: Kind[]) =>
  (Object.keys(SCREENS) as RouteName[]).filter(route => kinds.includes(SCREENS[route][0]))

export const POPUPS: readonly string[] = routesOfKind('popup')
export const INFO_SCREENS: readonly string[] = routesOfKind('reading')
export const SINGLE_REQUEST_SCREENS: readonly string[] = routesOfKind('request')

export const applicationSteps: readonly RouteName[] = routesOfKind('step')
export const startTimerRoutes: readonly string[] = routesOfKind('step', 'form')
export const accountStopTimerRoutes: readonly string[] = routesOfKind('rest')
export const stopTimerRoutes: readonly string[] = routesOfKind('end')

/**
 * Returns whether a push message can open this screen by its name. Returns true too if the screen opens only for
 * visitors, or only after a login.
 */
export const canOpenFromOutside = (route: string): route is RouteName =>
  Object.hasOwn(SCREENS, route) && !!SCREENS[route as RouteName][1]

/**
 * Returns whether a push message opens this screen in the account area: after a login ('account'), or for visitors only
 * ('login').
 */
export const isInAccountArea = (route: RouteName) => SCREENS[route][1] === 'account' || isVisitorOnly(route)

/** Returns whether a push message opens this screen only for visitors, such as the login. */
export const isVisitorOnly = (route: RouteName) => SCREENS[route][1] === 'login'
