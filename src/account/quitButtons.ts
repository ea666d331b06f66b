import { goBack, navigationRef, popTo } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { createQuitButton } from '@/shared/flow/quitButtons'
import { creditLimitQuitPopUp, fundTransferQuitPopUp, repaymentQuitPopUp } from '@/shared/flow/quitPopUps'
import { navigateToZolvaHome } from './accountHome'

function quitForm() {
  goBack()
  navigateToZolvaHome(navigationRef)
}

/**
 * Route parameters for the header's close button: it asks whether to quit the transfer, then opens the account home.
 * Other forms without a question of their own use it too.
 */
export const transferQuitButton = createQuitButton(fundTransferQuitPopUp, quitForm)
/** Like `transferQuitButton`, with the question about the credit limit. */
export const creditLimitQuitButton = createQuitButton(creditLimitQuitPopUp, quitForm)
/** Like `transferQuitButton`, with the question about the repayment. It doesn't clear the account's forms. */
export const repaymentQuitButton = createQuitButton(repaymentQuitPopUp, () => {
  goBack()
  popTo(ROUTES.ZolvaHome)
})
