import { ScreenStack } from '@/ui/stack/ScreenStack'
import { loanConfirmationScreens } from './branch/screens'
import { loanOfferScreens } from './online/screens'

/** From the offer after an online application to the signed loan. */
export const LoanOfferNavigator = () => <ScreenStack screens={loanOfferScreens} />

/** The confirmation of a loan that was granted elsewhere. */
export const LoanConfirmationNavigator = () => <ScreenStack screens={loanConfirmationScreens} />
