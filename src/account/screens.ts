/*
 * Describes the account's screens as data for the navigator: a route name, a function that gives
 * the component, and optionally a title key, header options and default parameters.
 * `accountScreensOfSwa` serves one stack, while `accountAreaScreens` holds one list for each state
 * of the account area, each ending with the screens of `common`. Most components stand behind
 * `onDemand` with a dynamic import inside a function, so their code isn't among this module's own
 * imports. Screens are addressed by route name, so an entry must be in a mounted list for its name
 * to be found.
 */
import { goBack, navigate, navigationRef, popTo } from '@/core/navigation'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { repaymentQuitButton, creditLimitQuitButton, transferQuitButton } from './quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, noHeader, swipeBack, type Screen } from '@/ui/stack/ScreenStack'
import { navigateToZolvaHome } from './accountHome'
import { whenCloseDeviceUnbind } from './deviceBinding/popUps'
import { passkeySkipBindingPopup } from './passkey/popUps'
import { createAccountHeader } from './header/accountHeader'
import { ZolvaHome } from './home/ZolvaHome'
import { ZolvaLanding } from './home/ZolvaLanding'
import { accountToRepayRef } from './repayment/accountToRepayRef'

/**
 * Makes the parameter for a right header button that returns to a given screen. `popTo` runs at
 * the press, not while the lists are built, because the call sits inside the arrow function. The
 * result is spread into `params`: `{ allowBack: false, ...backTo(ROUTES.ZolvaHome) }` gives
 * `allowBack: false` plus an `onPressRightBtn` that pops to `ZolvaHome`. It has no `allowBack` of
 * its own, so the spread leaves that setting alone. Screens that return to wherever they were
 * opened from use `goBack` instead, for example `ZolvaResidential`.
 */
const backTo = (name: RouteName) => ({ onPressRightBtn: () => popTo(name) })

/** These screens exist in the account area and also in the `swa` stack. */
const sharedAccountScreens: Screen[] = [
  {
    name: ROUTES.Notification,
    title: 'zolva:notification',
    getComponent: onDemand(async () => (await import('./inbox/Notification')).Notification),
  },
  {
    name: ROUTES.NotificationView,
    getComponent: onDemand(async () => (await import('./inbox/NotificationView')).NotificationView),
  },
  {
    name: ROUTES.NotificationContent,
    getComponent: onDemand(async () => (await import('./inbox/NotificationContent')).NotificationContent),
  },
  {
    name: ROUTES.BiometricLogin,
    title: 'biometric:biometric_login',
    getComponent: onDemand(async () => (await import('./biometry/BiometricLogin')).BiometricLogin),
    params: { allowBack: false },
  },
  {
    name: ROUTES.PasskeyBinding,
    title: 'passkey:title',
    getComponent: onDemand(async () => (await import('./passkey/PasskeyBinding')).PasskeyBinding),
    params: { allowBack: false, onPressRightBtn: passkeySkipBindingPopup },
  },
  {
    name: ROUTES.PasskeyBindingPersonalInfo,
    title: 'common:personal_info',
    getComponent: onDemand(
      async () => (await import('./passkey/PasskeyBindingPersonalInfo')).PasskeyBindingPersonalInfo,
    ),
    params: { allowBack: false, onPressRightBtn: passkeySkipBindingPopup },
  },
  {
    name: ROUTES.DeviceBindingUnbind,
    title: 'common:personal_info',
    getComponent: onDemand(async () => (await import('./deviceBinding/DeviceUnbind')).DeviceUnbind),
    params: { allowBack: false, onPressRightBtn: () => whenCloseDeviceUnbind() },
  },
  {
    name: ROUTES.GenericOtp,
    title: 'common:otp_verification',
    getComponent: onDemand(async () => (await import('@/shared/otp/VerificationCodeV2')).VerificationCodeV2),
    params: { allowBack: false },
  },
]

/** The account's screens in the `swa` stack, outside of the account area. */
export const accountScreensOfSwa: Screen[] = [
  {
    name: ROUTES.OTPVerification,
    title: 'common:otp_verification',
    getComponent: onDemand(async () => (await import('@/shared/otp/VerificationCode')).VerificationCode),
  },
  {
    name: ROUTES.OtpPage,
    title: 'common:otp_verification',
    getComponent: onDemand(async () => (await import('@/shared/otp/OtpPage')).OtpPage),
    options: swipeBack,
  },
  {
    name: ROUTES.SecuritySetting,
    title: 'zolva:security_settings.title',
    getComponent: onDemand(async () => (await import('./security/SecuritySetting')).SecuritySetting),
    options: swipeBack,
  },
  ...sharedAccountScreens,
]

/**
 * Holds a single screen, so this is where the area opens in the activation state. Together with
 * `common` the mounted list has 12 entries: this one, the 3 that `common` adds itself and the 8 of
 * `sharedAccountScreens`. Routes of `loggedIn`, such as `ROUTES.ZolvaHome`, aren't among them
 * until the area's state changes and the other list is mounted.
 */
const activation: Screen[] = [
  {
    name: ROUTES.AccountActivation,
    title: 'zolva:acc_activation',
    getComponent: onDemand(async () => (await import('./home/AccountActivation')).AccountActivation),
    options: noHeader,
  },
]

/**
 * New entries go after the first one, since that one decides where the area opens. Requests to the
 * lender come as runs of screens, for example `ZolvaResidential`, `ResidentialSubmit` and
 * `ResidentialSubmitSuc`. The result screens at the end of such runs set `allowBack: false` and
 * name no button handler here, so the way onwards has to come from the screen itself. Where a quit
 * button is spread after `allowBack: false`, its keys win over earlier ones. `noHeader` is a value
 * for `options`, while `modal` is spread into the entry itself and so brings whole fields of
 * `Screen`.
 */
const loggedIn: Screen[] = [
  {
    name: ROUTES.ZolvaHomeLanding,
    title: 'zolva:landing_title',
    // Returns a component that this module has already imported, so no dynamic import stands
    // before the first screen of this list. Route name and component name differ:
    // `ROUTES.ZolvaHomeLanding` shows `ZolvaLanding`, whereas `ROUTES.ZolvaLanding` belongs to the
    // `Landing` component in `loggedOut`. Code that navigates must choose the route by the list
    // that is mounted, not by the component's name.
    getComponent: () => ZolvaLanding,
    options: noHeader,
  },
  {
    name: ROUTES.ZolvaHome,
    title: 'zolva:landing_title',
    // Imported with this module, like the landing screen. Four screens of this list pop back to
    // this route through `backTo`: `ZolvaAccountSettings`, `ZolvaStatement`, `ZolvaTransaction`
    // and `RevolvingLoan`. Moving it to another list would leave their right buttons without a
    // target.
    getComponent: () => ZolvaHome,
    options: noHeader,
  },
  {
    name: ROUTES.ZolvaAccountSettings,
    title: 'accountSettings:title',
    getComponent: onDemand(async () => (await import('./settings/AccountSettings')).AccountSettings),
    params: { allowBack: false, ...backTo(ROUTES.ZolvaHome) },
  },
  {
    name: ROUTES.ReopenSuspendedAccount,
    title: 'reopenSuspendedAccount:popup_title',
    getComponent: onDemand(async () => (await import('./home/ReopenAccountScreen')).ReopenAccountScreen),
  },

  // Profile
  {
    name: ROUTES.ZolvaNotificationPreference,
    title: 'zolva:eStatement_hint',
    getComponent: onDemand(async () => (await import('./delivery/NotificationPreference')).NotificationPreference),
    params: { allowBack: false, onPressRightBtn: goBack },
  },
  {
    name: ROUTES.UpdateEmailAddressPopUp,
    getComponent: onDemand(async () => (await import('./delivery/UpdateEmailAddressPopUp')).UpdateEmailAddressPopUp),
    ...modal,
  },
  {
    name: ROUTES.ChangeEmailAddress,
    title: 'zolva:update_email_address',
    getComponent: onDemand(async () => (await import('./delivery/ChangeEmailAddress')).ChangeEmailAddress),
  },
  {
    name: ROUTES.NotifyingMonthly,
    title: 'common:SUCCESSFUL.title',
    getComponent: onDemand(async () => (await import('./delivery/NotifyingMonthly')).NotifyingMonthly),
    params: { allowBack: false },
  },
  {
    name: ROUTES.ZolvaResidential,
    title: 'zolvaResidential:zolvaResidential_title',
    getComponent: onDemand(async () => (await import('./residence/ZolvaResidential')).ZolvaResidential),
    params: { allowBack: false, onPressRightBtn: goBack },
  },
  {
    name: ROUTES.ResidentialSubmit,
    title: 'zolva:document_submission',
    getComponent: onDemand(async () => (await import('./residence/ResidentialSubmit')).ResidentialSubmit),
    params: transferQuitButton,
  },
  {
    name: ROUTES.ResidentialSubmitSuc,
    title: 'common:submit_successfully',
    getComponent: onDemand(async () => (await import('./residence/ResidentialSubmitSuc')).ResidentialSubmitSuc),
    params: { allowBack: false },
  },
  {
    name: ROUTES.CompanyInfo,
    title: 'zolva:company_info',
    getComponent: onDemand(async () => (await import('./employer/CompanyInfo')).CompanyInfo),
    params: { allowBack: false, ...backTo(ROUTES.ZolvaAccountSettings) },
  },
  {
    name: ROUTES.CompanySubmit,
    title: 'zolva:document_submission',
    getComponent: onDemand(async () => (await import('./employer/CompanyInfoSubmit')).CompanyInfoSubmit),
    params: transferQuitButton,
  },
  {
    name: ROUTES.CompanySubmitSuc,
    title: 'common:submit_successfully',
    getComponent: onDemand(async () => (await import('./employer/CompanySubmitSuc')).CompanySubmitSuc),
    params: { allowBack: false },
  },
  {
    name: ROUTES.ZolvaAutoPayService,
    title: 'autoPayService:head_title',
    getComponent: onDemand(async () => (await import('./autoPay/AutoPayService')).AutoPayService),
    params: { allowBack: false, ...transferQuitButton },
  },
  {
    name: ROUTES.ZolvaUploadBankProof,
    title: 'autoPayDocumentSubmission:header',
    getComponent: onDemand(async () => (await import('./autoPay/AutoPayDocsUpload')).AutoPayDocsUpload),
    params: creditLimitQuitButton,
  },
  {
    name: ROUTES.ZolvaUploadBankProofSuc,
    title: 'submittedProofSuc:header',
    getComponent: onDemand(async () => (await import('./autoPay/AutoPayDocsUploadSuc')).AutoPayDocsUploadSuc),
    params: { allowBack: false },
  },

  // Credentials
  {
    name: ROUTES.ZolvaResetPassword,
    title: 'resetPassword:title',
    getComponent: onDemand(async () => (await import('./credentials/ResetPassword')).ResetPassword),
  },
  {
    name: ROUTES.ZolvaChangePassword,
    title: 'changePassword:title',
    getComponent: onDemand(async () => (await import('./credentials/ChangePassword')).ChangePassword),
    params: { allowBack: false },
  },
  {
    name: ROUTES.ZolvaSetNewPassword,
    title: 'resetPassword:title',
    getComponent: onDemand(async () => (await import('./credentials/SetNewPassword')).SetNewPassword),
    params: { allowBack: false, ...creditLimitQuitButton },
  },

  // Statements
  {
    name: ROUTES.ZolvaStatement,
    title: 'zolva:eStatement',
    getComponent: onDemand(async () => (await import('./statements/ZolvaStatement')).ZolvaStatement),
    options: createAccountHeader({ amount: 'available' }),
    params: {
      allowBack: false,
      ...backTo(ROUTES.ZolvaHome),
      headerRightSecondaryBtn: true,
      headerRightSecondaryIcon: 'SETTINGS_ICON',
      // Wrapped in a function because the target is an argument: a bare `navigate(...)` here would
      // run while the list is being built. The preference screen is in this same list and uses
      // `goBack` for its own right button, so a customer who comes from the statements returns to
      // them and not to `ZolvaHome`, where this screen's main button leads.
      onPressRightSecondaryBtn: () => navigate(ROUTES.ZolvaNotificationPreference),
    },
  },
  {
    name: ROUTES.ZolvaTransaction,
    title: 'zolva:transaction',
    getComponent: onDemand(async () => (await import('./statements/ZolvaTransaction')).ZolvaTransaction),
    options: createAccountHeader({ amount: 'available' }),
    params: { allowBack: false, ...backTo(ROUTES.ZolvaHome) },
  },

  // Repayment, transfer and credit limit
  {
    name: ROUTES.RevolvingLoan,
    title: 'common:QRCode_title',
    getComponent: onDemand(async () => (await import('./repayment/RevolvingLoan')).RevolvingLoan),
    params: { allowBack: false, ...backTo(ROUTES.ZolvaHome) },
  },
  {
    name: ROUTES.Repayment,
    title: 'common:repayment_title',
    getComponent: onDemand(async () => (await import('./repayment/Repayment')).Repayment),
    options: createAccountHeader({ showInstallmentAccounts: true, showOverDue: true, accountRef: accountToRepayRef }),
    params: { onPressLeftBtn: goBack, ...repaymentQuitButton },
  },
  {
    name: ROUTES.FundTransferConfirmation,
    title: 'fundTransfer:fund_transfer_title',
    getComponent: onDemand(async () => (await import('./transfer/FundTransferConfirmation')).FundTransferConfirmation),
    params: transferQuitButton,
  },
  {
    name: ROUTES.FundTransferSuccessful,
    title: 'fundTransfer:fund_suc_transfer_title',
    getComponent: onDemand(async () => (await import('./transfer/FundTransferSuccessful')).FundTransferSuccessful),
    params: { allowBack: false },
  },
  {
    name: ROUTES.IncreaseCreditLimit,
    title: 'increaseCreditLimit:header',
    getComponent: onDemand(async () => (await import('./creditLimit/IncreaseCreditLimit')).IncreaseCreditLimit),
    options: createAccountHeader({ amount: 'limit' }),
    params: { allowBack: false, ...creditLimitQuitButton },
  },
  {
    name: ROUTES.IncreaseCreditSubmit,
    title: 'increaseCreditLimit:header',
    getComponent: onDemand(async () => (await import('./creditLimit/IncreaseCreditSubmit')).IncreaseCreditSubmit),
    params: creditLimitQuitButton,
  },
  {
    name: ROUTES.IncreaseCreditSuc,
    title: 'common:submit_successfully',
    getComponent: onDemand(async () => (await import('./creditLimit/IncreaseCreditSuc')).IncreaseCreditSuc),
    params: { allowBack: false },
  },
]

/**
 * With `common` this list comes to 18 entries, 7 of them from here. The login's right button calls
 * `navigateToZolvaHome` inside a function, because the call needs the navigation ref and the
 * landing route as arguments. `ForgotPassword` pops to `ZolvaLogin`, which therefore has to stay
 * in this list. `ZolvaRegistrationOTP` reuses the `VerificationCode` component that
 * `accountScreensOfSwa` registers as `OTPVerification`, here with `showStepLabel: false`, so a
 * change to that component affects both routes.
 */
const loggedOut: Screen[] = [
  {
    name: ROUTES.ZolvaLanding,
    title: 'zolva:landing_title',
    getComponent: onDemand(async () => (await import('./landing/Landing')).Landing),
    options: noHeader,
  },
  {
    name: ROUTES.ZolvaLogin,
    title: 'zolva:zolva_login',
    getComponent: onDemand(async () => (await import('./login/Login')).Login),
    params: { allowBack: false, onPressRightBtn: () => navigateToZolvaHome(navigationRef, ROUTES.ZolvaLanding) },
  },
  {
    name: ROUTES.ZolvaRegistration,
    title: 'zolva:acc_registration',
    getComponent: onDemand(async () => (await import('./credentials/ZolvaRegistration')).ZolvaRegistration),
  },
  {
    name: ROUTES.ZolvaRegistrationOTP,
    title: 'common:otp_verification',
    getComponent: onDemand(async () => (await import('@/shared/otp/VerificationCode')).VerificationCode),
    params: { showStepLabel: false },
  },
  {
    name: ROUTES.ZolvaCreateLoginCredentials,
    title: 'zolva:acc_registration2',
    getComponent: onDemand(
      async () => (await import('./credentials/ZolvaCreateLoginCredentials')).ZolvaCreateLoginCredentials,
    ),
    params: { allowBack: false },
  },
  {
    name: ROUTES.ForgotPassword,
    title: 'forgotPassword:title',
    getComponent: onDemand(async () => (await import('./credentials/ForgotPassword')).ForgotPassword),
    params: { allowBack: false, ...backTo(ROUTES.ZolvaLogin) },
  },
  {
    name: ROUTES.ForgotPasswordReset,
    title: 'forgotPassword:title',
    getComponent: onDemand(async () => (await import('./credentials/ForgotPasswordReset')).ForgotPasswordReset),
  },
]

/**
 * The spread copies references, so the same entry objects stand in all three lists, and a change
 * to one of them reaches each state of the area. The entries of `sharedAccountScreens` are also
 * part of the `swa` stack. That is why `SecuritySetting` can open `PasskeyBinding` by its bare
 * name, but goes through `ROUTES.Zolva` for `ZolvaResetPassword`, an entry of `loggedIn` alone. A
 * screen added here must not also stand in one of the three lists, or that list would hold its
 * name twice.
 */
const common: Screen[] = [
  {
    name: ROUTES.FundTransfer,
    title: 'fundTransfer:fund_transfer_title',
    getComponent: onDemand(async () => (await import('./transfer/FundTransfer')).FundTransfer),
    options: createAccountHeader({ amount: 'available' }),
    params: { allowBack: false, ...transferQuitButton },
  },
  {
    name: ROUTES.RevolvingLoanDetails,
    title: 'zolva:landing_title',
    getComponent: onDemand(async () => (await import('./details/RevolvingLoanDetails')).RevolvingLoanDetails),
    options: createAccountHeader(),
  },
  {
    name: ROUTES.ForgotUsername,
    title: 'forgotUsername:title',
    getComponent: onDemand(async () => (await import('./credentials/ForgotUsername')).ForgotUsername),
    params: { allowBack: false, ...backTo(ROUTES.ZolvaLogin) },
  },
  ...sharedAccountScreens,
]

/**
 * The screens of the account area, by the result of `accountAreaStateSelector`. Only one of these lists is mounted at a
 * time. It opens with its first screen.
 */
export const accountAreaScreens = {
  activation: [...activation, ...common],
  loggedIn: [...loggedIn, ...common],
  loggedOut: [...loggedOut, ...common],
}
