import { DrawerActions } from '@react-navigation/native'
import { HomeScreen } from '@/app/home/HomeScreen'
import { goBack, navigate, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import type { FormDispatch } from '@/forms/formStore'
import { pickerPopUps } from '@/forms/pickers/popUpRoutes'
import type { TextKey } from '@/i18n/translator'
import { AlertPopUp } from '@/ui/popups/AlertPopUp'
import { PopUp } from '@/ui/popups/PopUp'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, noHeader, popUp, swipeBack, type Screen } from '@/ui/stack/ScreenStack'
import { forSlide } from '@/ui/stack/transitions'
import { comingSoon } from './ComingSoon'
import { openHomePage, quitSwaFlow, resetToHomePage } from './flowReset'
import { approvalQuitPopUp, documentLinkQuitPopUp, documentQuitPopUp, swaQuitPopUp } from './quitPopUps'
import { sharedRoutes } from './sharedRoutes'
import { ZolvaStackNavigator } from './ZolvaStack'

/** Until the terms of use were accepted, the app begins here. */
export const firstRunScreens: Screen[] = [
  {
    name: ROUTES.AppUsage,
    title: 'common:app_usage',
    getComponent: onDemand(async () => (await import('@/app/firstRun/AppUsage')).AppUsage),
    params: { allowBack: false },
  },
  {
    name: ROUTES.Onboarding,
    getComponent: onDemand(async () => (await import('@/app/firstRun/Onboarding')).Onboarding),
    options: { ...noHeader, cardStyleInterpolator: forSlide },
    params: { allowBack: false },
  },
]

/** Everything outside of the account area. The first screen is the app's home. */
export function swaScreens(formDispatch: FormDispatch): Screen[] {
  const quitFlow = () => void quitSwaFlow(formDispatch)
  const quit = { onPressRightBtn: () => navigate(ROUTES.PopUp, swaQuitPopUp(quitFlow)) }
  const quitInAlert = { onPressRightBtn: () => navigate(ROUTES.AlertPopUp, swaQuitPopUp(quitFlow)) }
  const quitApproval = { onPressRightBtn: () => navigate(ROUTES.PopUp, approvalQuitPopUp(quitFlow)) }
  const quitDocuments = { onPressRightBtn: () => navigate(ROUTES.PopUp, documentQuitPopUp(quitFlow)) }

  return [
    {
      name: ROUTES.HomeScreen,
      getComponent: () => HomeScreen,
      options: noHeader,
    },

    // Loan application
    {
      name: ROUTES.TutorialScreen,
      title: 'common:loan_application',
      getComponent: comingSoon,
      options: noHeader,
      params: { allowBack: false, ...quit },
    },
    { name: ROUTES.TnC, title: 'common:terms_and_conditions', getComponent: comingSoon, params: quit },
    {
      name: ROUTES.MobileVerificationInfo,
      title: 'common:mobile_verification',
      getComponent: comingSoon,
      params: { allowBack: false, ...quit },
    },
    {
      name: ROUTES.ZolvaMobileVerificationInfo,
      title: 'common:zolva_mobile_verification',
      getComponent: comingSoon,
      params: { allowBack: false, ...quit },
    },
    {
      name: ROUTES.MarketingOptOutForm,
      title: 'common:direct_marketing_form',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    { name: ROUTES.ClickAgreeScreen, title: ({ title }) => String(title ?? ''), getComponent: comingSoon },
    { name: ROUTES.OTPVerification, title: 'common:otp_verification', getComponent: comingSoon },
    {
      name: ROUTES.LoanRequest,
      title: 'common:loan_information',
      getComponent: comingSoon,
      params: { allowBack: false, ...quit },
    },
    { name: ROUTES.HkidSelection, title: 'common:hkid_verification', getComponent: comingSoon, params: quit },
    {
      name: ROUTES.HkidTutorial,
      title: ({ isSelfie }, t) => t(isSelfie ? 'common:facial_recognition' : 'common:hkid_verification'),
      getComponent: comingSoon,
      params: { allowBack: false, whiteItem: true, isTransparent: true },
    },
    { name: ROUTES.UploadTu, getComponent: comingSoon, options: noHeader },
    {
      name: ROUTES.HKIDInfo,
      title: 'common:hkid_info',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitInAlert },
    },
    {
      name: ROUTES.PersonalInfo,
      title: 'common:personal_info',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitInAlert },
    },
    { name: ROUTES.Promotions, title: 'common:promotions', getComponent: comingSoon, params: { allowBack: false } },
    { name: ROUTES.Expense, title: 'common:expenses', getComponent: comingSoon, params: quitInAlert },
    {
      name: ROUTES.Declaration,
      title: 'common:Relationship_with_us',
      getComponent: comingSoon,
      params: { onPressLeftBtn: goBack },
    },
    { name: ROUTES.ExistingCustomerUpdate, title: 'common:update_information', getComponent: comingSoon },
    { name: ROUTES.MaritalStatus, title: 'swa:marital_status', getComponent: comingSoon, params: quit },
    {
      name: ROUTES.Residential,
      title: 'common:residential_information',
      getComponent: comingSoon,
      params: quitInAlert,
    },
    {
      name: ROUTES.Occupation,
      title: 'common:occupation',
      getComponent: comingSoon,
      params: { onPressLeftBtn: goBack, ...quitInAlert },
    },
    {
      name: ROUTES.EmploymentInfo,
      title: 'common:employment_info',
      getComponent: comingSoon,
      params: quitInAlert,
    },
    {
      name: ROUTES.Preview,
      title: 'common:preview',
      getComponent: comingSoon,
      params: { allowBack: false, hideRipple: true, ...quitInAlert },
    },
    { name: ROUTES.MGMReferral, title: 'mgm:title', getComponent: comingSoon, params: { allowBack: false, ...quit } },

    // Changes from the preview
    { name: ROUTES.EditMGM, title: 'common:mgm', getComponent: comingSoon },
    { name: ROUTES.EditContact, title: 'common:mobile_verification', getComponent: comingSoon },
    { name: ROUTES.EditZolvaContact, title: 'common:mobile_verification', getComponent: comingSoon },
    { name: ROUTES.EditLoanRequest, title: 'common:loan_information', getComponent: comingSoon },
    { name: ROUTES.EditPersonalInfo, title: 'common:personal_info', getComponent: comingSoon },
    { name: ROUTES.EditPromo, title: 'common:promotions', getComponent: comingSoon },
    { name: ROUTES.EditExpense, title: 'common:expenses', getComponent: comingSoon },
    { name: ROUTES.EditDeclaration, title: 'common:declaration', getComponent: comingSoon },
    { name: ROUTES.EditMaritalStatus, title: 'common:marital_status', getComponent: comingSoon },
    { name: ROUTES.EditResidential, title: 'common:residential_information', getComponent: comingSoon },
    { name: ROUTES.EditOccupation, title: 'common:occupation', getComponent: comingSoon },

    // Submission
    { name: ROUTES.SubmitApplication, getComponent: comingSoon, options: noHeader },
    {
      name: ROUTES.LoanApplThankYou,
      title: 'common:loan_application_completed',
      getComponent: comingSoon,
      params: { allowBack: false },
    },

    // Notifications
    { name: ROUTES.Notification, title: 'zolva:notification', getComponent: comingSoon },
    { name: ROUTES.NotificationContent, getComponent: comingSoon },
    { name: ROUTES.NotificationView, getComponent: comingSoon },

    // Popups and viewers
    ...pickerPopUps,
    { name: ROUTES.PopUp, getComponent: () => PopUp, ...popUp },
    { name: ROUTES.AlertPopUp, getComponent: () => AlertPopUp, ...popUp },
    {
      name: ROUTES.PdfViewer,
      title: ({ title }, t) => t((title ?? '') as TextKey),
      getComponent: onDemand(async () => (await import('@/app/viewers/PdfViewer')).PdfViewer),
      options: swipeBack,
    },
    {
      name: ROUTES.WebView,
      getComponent: onDemand(async () => (await import('@/app/viewers/WebView')).WebView),
      params: { allowBack: false, onPressRightBtn: closeWebView },
    },

    // Stacks of their own
    { name: ROUTES.Zolva, getComponent: () => ZolvaStackNavigator, options: noHeader },
    { name: ROUTES.LoanOffer, getComponent: comingSoon, options: noHeader },
    { name: ROUTES.LoanConfirmation, getComponent: comingSoon, options: noHeader },

    // Prioritised approval
    {
      name: ROUTES.ApprovalLoan,
      title: 'approvalLoan:input_header',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitApproval },
    },
    {
      name: ROUTES.ApprovalLoanInformation,
      title: 'approvalLoan:loan_offer_header',
      getComponent: comingSoon,
      params: quitApproval,
    },
    {
      name: ROUTES.ApprovalLoanDeclaration,
      title: 'approvalLoan:customer_declaration_title',
      getComponent: comingSoon,
      params: quitApproval,
    },
    {
      name: ROUTES.ApprovalLoanSummary,
      title: 'approvalLoan:loan_information_summary',
      getComponent: comingSoon,
      params: quitApproval,
    },
    {
      name: ROUTES.ApprovalLoanCompleted,
      title: 'common:loan_completed',
      getComponent: comingSoon,
      params: { allowBack: false },
    },

    // From the menu
    {
      name: ROUTES.ContactUs,
      title: 'contactUs:title',
      getComponent: comingSoon,
      options: swipeBack,
      params: backToMenu,
    },
    {
      name: ROUTES.AppInfoAndPolicy,
      title: 'common:app_info_and_policy',
      getComponent: onDemand(async () => (await import('@/app/policies/AppInfoAndPolicy')).AppInfoAndPolicy),
      options: swipeBack,
      params: backToMenu,
    },
    {
      name: ROUTES.SecuritySetting,
      title: 'zolva:security_settings.title',
      getComponent: comingSoon,
      options: swipeBack,
    },
    {
      name: ROUTES.OnboardingTutorial,
      getComponent: onDemand(async () => (await import('@/app/firstRun/Onboarding')).Onboarding),
      options: noHeader,
      params: { allowBack: false },
    },
    { name: ROUTES.MGMProgram, title: 'mgm:title', getComponent: comingSoon, options: swipeBack },
    { name: ROUTES.MGMTermsAndConditions, getComponent: comingSoon, ...modal },

    // Documents, from the menu and by link
    {
      name: ROUTES.DocumentSubmission,
      title: 'common:document_submission',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitDocuments },
    },
    {
      name: ROUTES.DocumentSubmissionContact,
      title: 'common:document_submission',
      getComponent: comingSoon,
      params: quitDocuments,
    },
    {
      name: ROUTES.DocumentSubmissionUpload,
      title: 'common:document_submission',
      getComponent: comingSoon,
      params: quitDocuments,
    },
    {
      name: ROUTES.DocumentSubmissionSuccessful,
      title: 'documentSubmission:upload_successful_title',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.SubmissionLandingPage,
      title: 'documentSubmission:title_document_submission',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitDocumentLink },
    },
    {
      name: ROUTES.SubmissionUploadPage,
      title: 'documentSubmission:title_document_submission',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitDocumentLink },
    },
    {
      name: ROUTES.SubmissionSuccessPage,
      title: 'documentSubmission:title_document_submission',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: resetToHomePage },
    },
    { name: ROUTES.OtpPage, title: 'common:otp_verification', getComponent: comingSoon, options: swipeBack },

    // Credit card after a loan application
    {
      name: ROUTES.SelectProductPage,
      title: 'common:cross_sell',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    { name: ROUTES.TermsPage, getComponent: comingSoon, ...modal },
    { name: ROUTES.TermsViewerPage, getComponent: comingSoon, ...modal },
    {
      name: ROUTES.SubmitSuccessfulPage,
      title: 'common:submit_cross_sell_success',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    { name: ROUTES.CollectionPicker, getComponent: comingSoon, ...modal },

    // Resumed application
    {
      name: ROUTES.VerifyInfoResumeApplication,
      title: 'common:mobile_verification',
      getComponent: comingSoon,
      params: { allowBack: false, ...quit },
    },
    {
      name: ROUTES.SummaryInfoResumeApplication,
      title: 'common:resume_summary',
      getComponent: comingSoon,
      params: { allowBack: false, hideRipple: true },
    },
    ...sharedRoutes,
  ]
}

const quitDocumentLink = { onPressRightBtn: () => navigate(ROUTES.PopUp, documentLinkQuitPopUp(resetToHomePage)) }

const backToMenu = {
  onPressLeftBtn() {
    openHomePage()
    navigationRef.dispatch(DrawerActions.openDrawer())
  },
  onPressRightBtn: openHomePage,
}

/** A link can open the page with nothing behind it. */
const closeWebView = () => (navigationRef.canGoBack() ? goBack() : resetToHomePage())
