import { accountAreaScreens } from '@/account/screens'
import { ROUTES } from '@/core/tables/routes'
import { accountReferralScreens } from '@/referral/screens'
import { PopUp } from '@/ui/popups/PopUp'
import { popUp, type Screen } from '@/ui/stack/ScreenStack'
import { popUpScreens } from '@/shared/flow/popUpScreens'
import { viewerScreens } from './viewerScreens'

const common: Screen[] = [
  ...accountReferralScreens,
  { name: ROUTES.UploadPopUp, getComponent: () => PopUp, ...popUp },
  ...viewerScreens,
  ...popUpScreens,
]

/** The screens of the account area, for each state of the account. The first one of a group opens first. */
export const zolvaScreens = {
  activation: [...accountAreaScreens.activation, ...common],
  loggedIn: [...accountAreaScreens.loggedIn, ...common],
  loggedOut: [...accountAreaScreens.loggedOut, ...common],
}
