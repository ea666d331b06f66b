import { ROUTES } from '@/core/tables/routes'
import { comingSoon } from '@/shared/flow/ComingSoon'
import { modal, swipeBack, type Screen } from '@/ui/stack/ScreenStack'

/** Both stacks have it. */
const termsOfProgramme: Screen = { name: ROUTES.MGMTermsAndConditions, getComponent: comingSoon, ...modal }

/** Friends, and what is offered beside the loan. */
export const referralScreens: Screen[] = [
  { name: ROUTES.MGMProgram, title: 'mgm:title', getComponent: comingSoon, options: swipeBack },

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
  termsOfProgramme,
]

/** For the account area. */
export const accountReferralScreens: Screen[] = [
  { name: ROUTES.ZolvaMGMProgram, title: 'mgm:title', getComponent: comingSoon },
  termsOfProgramme,
]
