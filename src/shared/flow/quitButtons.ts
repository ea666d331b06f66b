import { DrawerActions } from '@react-navigation/native'
import { goBack, navigate, navigationRef, screenBeneath, type PopUpParams } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openHomePage, quitSwaFlow, resetToHomePage } from './flowReset'
import { approvalQuitPopUp, documentLinkQuitPopUp, documentQuitPopUp, offerQuitPopUp, swaQuitPopUp } from './quitPopUps'

type Question = (quit: () => void) => PopUpParams

/** The cross in a header that asks before it leaves. */
export const quitButton = (question: Question, quit: () => void, popUp: 'PopUp' | 'AlertPopUp' = ROUTES.PopUp) => ({
  onPressRightBtn: () => navigate(popUp, question(quit)),
})

const quitFlow = () => void quitSwaFlow()

export const quitApplication = quitButton(swaQuitPopUp, quitFlow)
export const quitApplicationInAlert = quitButton(swaQuitPopUp, quitFlow, ROUTES.AlertPopUp)
export const quitApproval = quitButton(approvalQuitPopUp, quitFlow)
export const quitOffer = quitButton(offerQuitPopUp, quitFlow)
export const quitDocuments = quitButton(documentQuitPopUp, quitFlow)
export const quitDocumentLink = quitButton(documentLinkQuitPopUp, resetToHomePage)

/** For screens that the menu opens. A message can open them over anything else, and then that is where they lead back to. */
export const backToMenu = {
  onPressLeftBtn() {
    if (!isOverHome()) return goBack()
    openHomePage()
    navigationRef.dispatch(DrawerActions.openDrawer())
  },
  onPressRightBtn: () => (isOverHome() ? openHomePage() : goBack()),
}

const isOverHome = () =>
  [undefined, ROUTES.HomeScreen, store.getState().app.homePage as string].includes(screenBeneath())
