import { accountScreens } from '@/account/screens'
import { HomeScreen } from '@/app/home/HomeScreen'
import { applicationScreens } from '@/application/screens'
import { goBack, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { documentScreens } from '@/documents/screens'
import type { TextKey } from '@/i18n/translator'
import { offerScreens } from '@/offer/screens'
import { referralScreens } from '@/referral/screens'
import { resetToHomePage } from '@/shared/flow/flowReset'
import { backToMenu } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { noHeader, swipeBack, type Screen } from '@/ui/stack/ScreenStack'
import { forSlide } from '@/ui/stack/transitions'
import { throughTerms } from './BackToTerms'
import { popUps } from '@/shared/flow/popUpScreens'
import { ZolvaStackNavigator } from './ZolvaStack'

/** Until the terms of use were accepted, the app begins here. */
const firstRunScreens: Screen[] = [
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

/** A link can open the page with nothing behind it. */
const closeWebView = () => (navigationRef.canGoBack() ? goBack() : resetToHomePage())

/** Everything outside of the account area. The first screen is the app's home. */
export const swaScreens: Screen[] = [
  { name: ROUTES.HomeScreen, getComponent: () => HomeScreen, options: noHeader },
  ...applicationScreens,
  ...offerScreens,
  ...referralScreens,
  ...documentScreens,
  ...accountScreens,
  { name: ROUTES.Zolva, getComponent: () => ZolvaStackNavigator, options: noHeader },
  {
    name: ROUTES.AppInfoAndPolicy,
    title: 'common:app_info_and_policy',
    getComponent: onDemand(async () => (await import('@/app/policies/AppInfoAndPolicy')).AppInfoAndPolicy),
    options: swipeBack,
    params: backToMenu,
  },
  {
    name: ROUTES.OnboardingTutorial,
    getComponent: onDemand(async () => (await import('@/app/firstRun/Onboarding')).Onboarding),
    options: noHeader,
    params: { allowBack: false },
  },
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
  ...popUps,
]

export const newcomersScreens: Screen[] = [...firstRunScreens, ...throughTerms(swaScreens)]
