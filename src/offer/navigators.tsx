import { ScreenStack } from '@/ui/stack/ScreenStack'
import { loanConfirmationScreens } from './branch/screens'
import { loanOfferScreens } from './online/screens'

/** Shows the screens of an online loan, from the offer to the signature. */
export const LoanOfferNavigator = () => <ScreenStack screens={loanOfferScreens} />

/** Shows the screens that confirm a loan which a branch has granted. */
export const LoanConfirmationNavigator = () => <ScreenStack screens={loanConfirmationScreens} />
