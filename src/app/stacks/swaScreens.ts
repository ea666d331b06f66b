import { accountScreensOfSwa } from '@/account/screens'
import { HomeScreen } from '@/app/home/HomeScreen'
import { applicationScreens } from '@/application/screens'
import { ROUTES } from '@/core/tables/routes'
import { documentScreens } from '@/documents/screens'
import { offerScreens } from '@/offer/screens'
import { referralScreens } from '@/referral/screens'
import { backToMenuButtons } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { noHeader, swipeBack, type Screen } from '@/ui/stack/ScreenStack'
import { forSlide } from '@/ui/stack/transitions'
import { withTermsFirst } from './BackToTerms'
import { popUpScreens } from '@/shared/flow/popUpScreens'
import { viewerScreens } from './viewerScreens'
import { ZolvaStackNavigator } from './ZolvaStack'

/** The first screens of the app, until the terms of use are accepted. */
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

/** The screens of the `swa` stack. The first one is the home screen of the app. */
export const swaScreens: Screen[] = [
  { name: ROUTES.HomeScreen, getComponent: () => HomeScreen, options: noHeader },
  ...applicationScreens,
  ...offerScreens,
  ...referralScreens,
  ...documentScreens,
  ...accountScreensOfSwa,
  { name: ROUTES.Zolva, getComponent: () => ZolvaStackNavigator, options: noHeader },
  {
    name: ROUTES.AppInfoAndPolicy,
    title: 'common:app_info_and_policy',
    getComponent: onDemand(async () => (await import('@/app/policies/AppInfoAndPolicy')).AppInfoAndPolicy),
    options: swipeBack,
    params: backToMenuButtons,
  },
  {
    name: ROUTES.OnboardingTutorial,
    getComponent: onDemand(async () => (await import('@/app/firstRun/Onboarding')).Onboarding),
    options: noHeader,
    params: { allowBack: false },
  },
  ...viewerScreens,
  ...popUpScreens,
]

/** The screens of the `swa` stack until the terms of use are accepted. */
export const swaScreensBeforeTerms: Screen[] = [...firstRunScreens, ...withTermsFirst(swaScreens)]
