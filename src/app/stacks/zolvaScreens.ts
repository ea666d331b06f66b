import { navigateToZolvaHome } from '@/account/accountHome'
import { AccountHomeToCome, AccountLandingToCome } from '@/app/home/PagesToCome'
import { goBack, navigate, navigationRef, popTo } from '@/core/navigation'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import type { FormDispatch } from '@/forms/formStore'
import { pickerPopUps } from '@/forms/pickers/popUpRoutes'
import { AlertPopUp } from '@/ui/popups/AlertPopUp'
import { PopUp } from '@/ui/popups/PopUp'
import { modal, noHeader, popUp, type Screen } from '@/ui/stack/ScreenStack'
import { comingSoon } from './ComingSoon'
import { creditLimitQuitPopUp, fundTransferQuitPopUp, repaymentQuitPopUp } from './quitPopUps'
import { sharedRoutes } from './sharedRoutes'

/** The account area. One of the first three groups is open, with its first screen as the way in. */
export function zolvaScreens(formDispatch: FormDispatch) {
  const leaveTo = (home?: RouteName) => navigateToZolvaHome(navigationRef, formDispatch, home)
  const quitForm = () => {
    goBack()
    leaveTo()
  }
  const quitFundTransfer = { onPressRightBtn: () => navigate(ROUTES.PopUp, fundTransferQuitPopUp(quitForm)) }
  const quitCreditLimit = { onPressRightBtn: () => navigate(ROUTES.PopUp, creditLimitQuitPopUp(quitForm)) }

  const activation: Screen[] = [
    { name: ROUTES.AccountActivation, title: 'zolva:acc_activation', getComponent: comingSoon, options: noHeader },
  ]

  const loggedIn: Screen[] = [
    { name: ROUTES.ZolvaHomeLanding, getComponent: comingSoon, options: noHeader },
    { name: ROUTES.ZolvaHome, getComponent: () => AccountHomeToCome, options: noHeader },
    {
      name: ROUTES.ZolvaAccountSettings,
      title: 'accountSettings:title',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: goBack },
    },
    {
      name: ROUTES.ZolvaNotificationPreference,
      title: 'zolva:eStatement_hint',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: goBack },
    },
    { name: ROUTES.UpdateEmailAddressPopUp, getComponent: comingSoon, ...modal },
    { name: ROUTES.ChangeEmailAddress, title: 'zolva:update_email_address', getComponent: comingSoon },
    { name: ROUTES.ZolvaResetPassword, title: 'resetPassword:title', getComponent: comingSoon },
    {
      name: ROUTES.ZolvaChangePassword,
      title: 'changePassword:title',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.RevolvingLoan,
      title: 'common:QRCode_title',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: () => navigate(ROUTES.ZolvaHome) },
    },
    {
      name: ROUTES.Repayment,
      title: 'common:repayment_title',
      getComponent: comingSoon,
      params: { onPressLeftBtn: goBack, ...quitRepayment },
    },
    {
      name: ROUTES.ZolvaSetNewPassword,
      title: 'resetPassword:title',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitCreditLimit },
    },
    {
      name: ROUTES.ZolvaAutoPayService,
      title: 'autoPayService:head_title',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitFundTransfer },
    },
    {
      name: ROUTES.ZolvaResidential,
      title: 'zolvaResidential:zolvaResidential_title',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: goBack },
    },
    {
      name: ROUTES.ZolvaUploadBankProofSuc,
      title: 'submittedProofSuc:header',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.ZolvaUploadBankProof,
      title: 'autoPayDocumentSubmission:header',
      getComponent: comingSoon,
      params: quitCreditLimit,
    },
    {
      name: ROUTES.ZolvaStatement,
      title: 'zolva:eStatement',
      getComponent: comingSoon,
      params: {
        allowBack: false,
        ...backTo(ROUTES.ZolvaHome),
        headerRightSecondaryBtn: true,
        headerRightSecondaryIcon: 'SETTINGS_ICON',
        onPressRightSecondaryBtn: () => navigate(ROUTES.ZolvaNotificationPreference),
      },
    },
    {
      name: ROUTES.IncreaseCreditLimit,
      title: 'increaseCreditLimit:header',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitCreditLimit },
    },
    {
      name: ROUTES.IncreaseCreditSubmit,
      title: 'increaseCreditLimit:header',
      getComponent: comingSoon,
      params: quitCreditLimit,
    },
    {
      name: ROUTES.IncreaseCreditSuc,
      title: 'common:submit_successfully',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.NotifyingMonthly,
      title: 'common:SUCCESSFUL.title',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.ZolvaTransaction,
      title: 'zolva:transaction',
      getComponent: comingSoon,
      params: { allowBack: false, ...backTo(ROUTES.ZolvaHome) },
    },
    {
      name: ROUTES.FundTransferConfirmation,
      title: 'fundTransfer:fund_transfer_title',
      getComponent: comingSoon,
      params: quitFundTransfer,
    },
    {
      name: ROUTES.CompanyInfo,
      title: 'zolva:company_info',
      getComponent: comingSoon,
      params: { allowBack: false, ...backTo(ROUTES.ZolvaAccountSettings) },
    },
    {
      name: ROUTES.CompanySubmit,
      title: 'zolva:document_submission',
      getComponent: comingSoon,
      params: quitFundTransfer,
    },
    {
      name: ROUTES.CompanySubmitSuc,
      title: 'common:submit_successfully',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.FundTransferSuccessful,
      title: 'fundTransfer:fund_suc_transfer_title',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.ResidentialSubmit,
      title: 'zolva:document_submission',
      getComponent: comingSoon,
      params: quitFundTransfer,
    },
    {
      name: ROUTES.ResidentialSubmitSuc,
      title: 'common:submit_successfully',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    { name: ROUTES.ReopenSuspendedAccount, title: 'reopenSuspendedAccount:popup_title', getComponent: comingSoon },
  ]

  const loggedOut: Screen[] = [
    { name: ROUTES.ZolvaLanding, getComponent: () => AccountLandingToCome, options: noHeader },
    {
      name: ROUTES.ZolvaLogin,
      title: 'zolva:zolva_login',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: () => leaveTo(ROUTES.ZolvaLanding) },
    },
    { name: ROUTES.ZolvaRegistration, title: 'zolva:acc_registration', getComponent: comingSoon },
    {
      name: ROUTES.ZolvaRegistrationOTP,
      title: 'common:otp_verification',
      getComponent: comingSoon,
      params: { showStepLabel: false },
    },
    {
      name: ROUTES.ZolvaCreateLoginCredentials,
      title: 'zolva:acc_registration2',
      getComponent: comingSoon,
      params: { allowBack: false },
    },
    {
      name: ROUTES.ForgotPassword,
      title: 'forgotPassword:title',
      getComponent: comingSoon,
      params: { allowBack: false, ...backTo(ROUTES.ZolvaLogin) },
    },
    { name: ROUTES.ForgotPasswordReset, title: 'forgotPassword:title', getComponent: comingSoon },
  ]

  const common: Screen[] = [
    {
      name: ROUTES.FundTransfer,
      title: 'fundTransfer:fund_transfer_title',
      getComponent: comingSoon,
      params: { allowBack: false, ...quitFundTransfer },
    },
    {
      name: ROUTES.RevolvingLoanDetails,
      title: 'zolva:landing_title',
      getComponent: comingSoon,
      params: { allowBack: false, onPressRightBtn: () => leaveTo() },
    },
    ...pickerPopUps,
    { name: ROUTES.PopUp, getComponent: () => PopUp, ...popUp },
    { name: ROUTES.AlertPopUp, getComponent: () => AlertPopUp, ...popUp },
    { name: ROUTES.UploadPopUp, getComponent: () => PopUp, ...popUp },
    {
      name: ROUTES.ForgotUsername,
      title: 'forgotUsername:title',
      getComponent: comingSoon,
      params: { allowBack: false, ...backTo(ROUTES.ZolvaLogin) },
    },
    { name: ROUTES.ZolvaMGMProgram, title: 'mgm:title', getComponent: comingSoon },
    { name: ROUTES.MGMTermsAndConditions, getComponent: comingSoon, ...modal },
    { name: ROUTES.Notification, title: 'zolva:notification', getComponent: comingSoon },
    { name: ROUTES.NotificationView, getComponent: comingSoon },
    ...sharedRoutes,
  ]

  return {
    activation: [...activation, ...common],
    loggedIn: [...loggedIn, ...common],
    loggedOut: [...loggedOut, ...common],
  }
}

const backTo = (name: RouteName) => ({ onPressRightBtn: () => popTo(name) })

const quitRepayment = {
  onPressRightBtn: () =>
    navigate(
      ROUTES.PopUp,
      repaymentQuitPopUp(() => {
        goBack()
        popTo(ROUTES.ZolvaHome)
      }),
    ),
}
