import { goBack, navigate, navigationRef } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onDemand } from '@/ui/stack/onDemand'
import { modal, swipeBack, type Screen } from '@/ui/stack/ScreenStack'

/** The terms of the programme, which both stacks have. */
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

/** Friends, and what is offered beside the loan. */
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

/** The same screen in the account area, also under the name by which the menu opens it. */
export const accountReferralScreens: Screen[] = [
  { name: ROUTES.ZolvaMGMProgram, ...programme },
  programmeOfAll,
  termsOfProgramme,
]
