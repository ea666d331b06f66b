import { goBack, navigate, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, swipeBack, type Screen } from '@/ui/stack/ScreenStack'

/** The terms of the referral programme, which both lists contain. */
const termsOfProgramme: Screen = {
  name: ROUTES.MGMTermsAndConditions,
  getComponent: onDemand(async () => (await import('./programme/TermsAndConditions')).TermsAndConditions),
  ...modal,
}

const programme = {
  title: 'mgm:title',
  getComponent: onDemand(async () => (await import('./programme/RewardProgram')).RewardProgram),
  params: { onPressLeftBtn: () => (navigationRef.canGoBack() ? goBack() : navigate(ROUTES.HomeScreen)) },
} as const
const programmeOfAll: Screen = { name: ROUTES.MGMProgram, ...programme, options: swipeBack }

/** The screens of the referral programme, and of the products that are offered in addition to a loan. */
export const referralScreens: Screen[] = [
  programmeOfAll,

  // Credit card after a loan application
  {
    name: ROUTES.SelectProductPage,
    title: 'common:cross_sell',
    getComponent: onDemand(async () => (await import('./crossSell/SelectProductPage')).SelectProductPage),
    params: { allowBack: false },
  },
  {
    name: ROUTES.TermsPage,
    getComponent: onDemand(async () => (await import('./crossSell/TermsPage')).TermsPage),
    ...modal,
  },
  {
    name: ROUTES.TermsViewerPage,
    getComponent: onDemand(async () => (await import('./crossSell/TermsViewerPage')).TermsViewerPage),
    ...modal,
  },
  {
    name: ROUTES.SubmitSuccessfulPage,
    title: 'common:submit_cross_sell_success',
    getComponent: onDemand(async () => (await import('./crossSell/SubmitSuccessfulPage')).SubmitSuccessfulPage),
    params: { allowBack: false },
  },
  {
    name: ROUTES.CollectionPicker,
    getComponent: onDemand(async () => (await import('./crossSell/CollectionPicker')).CollectionPicker),
    ...modal,
  },
  termsOfProgramme,
]

/** The referral programme in the account area. The menu opens it as `ZolvaMGMProgram`. */
export const accountReferralScreens: Screen[] = [
  { name: ROUTES.ZolvaMGMProgram, ...programme },
  programmeOfAll,
  termsOfProgramme,
]
