import { ROUTES, type RouteName } from './routes'

/**
 * What links and messages may open by name, and where it is shown. All other screens are closed to the outside: some act
 * as soon as they open, some make no sense without the step before them.
 */
const OPEN_ROUTES: { readonly [route in RouteName]?: 'app' | 'account' | 'login' } = {
  [ROUTES.HomeScreen]: 'app',
  [ROUTES.TutorialScreen]: 'app',
  [ROUTES.LoanOffer]: 'app',
  [ROUTES.LoanConfirmation]: 'app',
  [ROUTES.ApprovalLoan]: 'app',
  [ROUTES.DocumentSubmission]: 'app',
  [ROUTES.MGMProgram]: 'app',
  [ROUTES.ContactUs]: 'app',
  [ROUTES.AppInfoAndPolicy]: 'app',
  [ROUTES.OnboardingTutorial]: 'app',
  [ROUTES.Notification]: 'app',

  [ROUTES.Zolva]: 'account',
  [ROUTES.ZolvaHome]: 'account',
  [ROUTES.ZolvaAccountSettings]: 'account',
  [ROUTES.ZolvaNotificationPreference]: 'account',
  [ROUTES.ChangeEmailAddress]: 'account',
  [ROUTES.ZolvaResidential]: 'account',
  [ROUTES.CompanyInfo]: 'account',
  [ROUTES.ZolvaAutoPayService]: 'account',
  [ROUTES.ZolvaStatement]: 'account',
  [ROUTES.ZolvaTransaction]: 'account',
  [ROUTES.ZolvaMGMProgram]: 'account',
  [ROUTES.RevolvingLoanDetails]: 'account',
  [ROUTES.Repayment]: 'account',
  [ROUTES.RevolvingLoan]: 'account',
  [ROUTES.FundTransfer]: 'account',
  [ROUTES.IncreaseCreditLimit]: 'account',
  [ROUTES.ReopenSuspendedAccount]: 'account',
  [ROUTES.SecuritySetting]: 'account',

  [ROUTES.ZolvaLogin]: 'login',
  [ROUTES.ZolvaRegistration]: 'login',
}

export const isOpenToAll = (route: string): route is RouteName => Object.hasOwn(OPEN_ROUTES, route)

/** Shown inside the account area, after a login or in its place. */
export const isInAccountArea = (route: RouteName) => OPEN_ROUTES[route] === 'account' || isForLogin(route)

/** Only for those who have not logged in. */
export const isForLogin = (route: RouteName) => OPEN_ROUTES[route] === 'login'
