import { accountArea } from '@/account/screens'
import { ROUTES } from '@/core/tables/routes'
import { accountReferralScreens } from '@/referral/screens'
import { PopUp } from '@/ui/popups/PopUp'
import { popUp, type Screen } from '@/ui/stack/ScreenStack'
import { popUps } from '@/shared/flow/popUpScreens'
import { viewerScreens } from './viewerScreens'

const common: Screen[] = [
  ...accountReferralScreens,
  { name: ROUTES.UploadPopUp, getComponent: () => PopUp, ...popUp },
  ...viewerScreens,
  ...popUps,
]

/** The account area. One of these groups is open, with its first screen as the way in. */
export const zolvaScreens = {
  activation: [...accountArea.activation, ...common],
  loggedIn: [...accountArea.loggedIn, ...common],
  loggedOut: [...accountArea.loggedOut, ...common],
}
