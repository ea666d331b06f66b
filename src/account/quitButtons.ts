import { goBack, navigationRef, popTo } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { quitButton } from '@/shared/flow/quitButtons'
import { creditLimitQuitPopUp, fundTransferQuitPopUp, repaymentQuitPopUp } from '@/shared/flow/quitPopUps'
import { navigateToZolvaHome } from './accountHome'

function quitForm() {
  goBack()
  navigateToZolvaHome(navigationRef)
}

/** Close buttons that first warn that nothing will be saved. Forms without a popup of their own use one of them too. */
export const transferQuitButton = quitButton(fundTransferQuitPopUp, quitForm)
export const creditLimitQuitButton = quitButton(creditLimitQuitPopUp, quitForm)
export const repaymentQuitButton = quitButton(repaymentQuitPopUp, () => {
  goBack()
  popTo(ROUTES.ZolvaHome)
})
