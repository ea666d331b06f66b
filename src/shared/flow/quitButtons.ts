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
    if (leadBack() === 'home') navigationRef.dispatch(DrawerActions.openDrawer())
  },
  onPressRightBtn: () => void leadBack(),
}

function leadBack() {
  const home: string = store.getState().app.homePage
  const beneath = screenBeneath()
  // The account leads on to its home from there.
  const isAccount = beneath === ROUTES.ZolvaHomeLanding || beneath === ROUTES.ZolvaLanding
  // The app's own home would take away what lies beneath the account.
  const opensHome = beneath === undefined || beneath === home || (isAccount && home !== ROUTES.HomeScreen)
  if (opensHome) openHomePage()
  else goBack()
  return opensHome || isAccount ? 'home' : 'form'
}
