import { DrawerActions } from '@react-navigation/native'
import { goBack, navigate, navigationRef, getScreenBelow, type PopUpParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { goToHomePage, quitSwaFlow, resetToHomePage } from './flowReset'
import { approvalQuitPopUp, documentLinkQuitPopUp, documentQuitPopUp, offerQuitPopUp, swaQuitPopUp } from './quitPopUps'

type CreatePopUp = (quit: () => void) => PopUpParams

/**
 * Returns header parameters that give a screen a close button. The button opens the popup `route` with the parameters
 * that `createPopUp` returns. If the user confirms in the popup, `quit` is called, and must close the popup.
 */
export const createQuitButton = (
  createPopUp: CreatePopUp,
  quit: () => void,
  route: 'PopUp' | 'AlertPopUp' = ROUTES.PopUp,
) => ({
  onPressRightBtn: () => navigate(route, createPopUp(quit)),
})

const quitFlow = () => void quitSwaFlow()

export const quitApplicationButton = createQuitButton(swaQuitPopUp, quitFlow)
export const quitApplicationAlertButton = createQuitButton(swaQuitPopUp, quitFlow, ROUTES.AlertPopUp)
export const quitApprovalButton = createQuitButton(approvalQuitPopUp, quitFlow)
export const quitOfferButton = createQuitButton(offerQuitPopUp, quitFlow)
export const quitDocumentsButton = createQuitButton(documentQuitPopUp, quitFlow)
export const quitDocumentLinkButton = createQuitButton(documentLinkQuitPopUp, resetToHomePage)

/**
 * Header parameters for screens that the menu opens. Back returns to the home page and opens the menu, and the close
 * button returns to the home page. If another screen than home lies below, as after a push message, both go back to it.
 */
export const backToMenuButtons = {
  onPressLeftBtn() {
    if (!isAboveHome()) return goBack()
    goToHomePage()
    navigationRef.dispatch(DrawerActions.openDrawer())
  },
  onPressRightBtn: () => (isAboveHome() ? goToHomePage() : goBack()),
}

const isAboveHome = () =>
  [undefined, ROUTES.HomeScreen, store.getState().app.homePage as string].includes(getScreenBelow())
