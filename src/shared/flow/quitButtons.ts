import { DrawerActions } from '@react-navigation/native'
import { goBack, navigate, navigationRef, screenBeneath, type PopUpParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openHomePage, quitSwaFlow, resetToHomePage } from './flowReset'
import { approvalQuitPopUp, documentLinkQuitPopUp, documentQuitPopUp, offerQuitPopUp, swaQuitPopUp } from './quitPopUps'

type CreatePopUp = (quit: () => void) => PopUpParams

/**
 * Returns header parameters for a close button. It opens a popup that asks for confirmation, and calls `quit` if the
 * user confirms.
 */
export const quitButton = (
  createPopUp: CreatePopUp,
  quit: () => void,
  popUp: 'PopUp' | 'AlertPopUp' = ROUTES.PopUp,
) => ({
  onPressRightBtn: () => navigate(popUp, createPopUp(quit)),
})

const quitFlow = () => void quitSwaFlow()

export const quitApplication = quitButton(swaQuitPopUp, quitFlow)
export const quitApplicationInAlert = quitButton(swaQuitPopUp, quitFlow, ROUTES.AlertPopUp)
export const quitApproval = quitButton(approvalQuitPopUp, quitFlow)
export const quitOffer = quitButton(offerQuitPopUp, quitFlow)
export const quitDocuments = quitButton(documentQuitPopUp, quitFlow)
export const quitDocumentLink = quitButton(documentLinkQuitPopUp, resetToHomePage)

/**
 * Header parameters for screens that the menu opens. Back returns to the home page and opens the menu, and the close
 * button returns to the home page. If a push message has opened the screen above another one, both go back to that.
 */
export const backToMenu = {
  onPressLeftBtn() {
    if (!isAboveHome()) return goBack()
    openHomePage()
    navigationRef.dispatch(DrawerActions.openDrawer())
  },
  onPressRightBtn: () => (isAboveHome() ? openHomePage() : goBack()),
}

const isAboveHome = () =>
  [undefined, ROUTES.HomeScreen, store.getState().app.homePage as string].includes(screenBeneath())
