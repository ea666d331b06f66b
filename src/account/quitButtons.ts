import { goBack, navigationRef, popTo } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { quitButton } from '@/shared/flow/quitButtons'
import { creditLimitQuitPopUp, fundTransferQuitPopUp, repaymentQuitPopUp } from '@/shared/flow/quitPopUps'
import { navigateToZolvaHome } from './accountHome'

function quitForm() {
  goBack()
  navigateToZolvaHome(navigationRef)
}

/** Both say that nothing will be saved. Other pages borrow the question of the transfer or of the credit limit. */
export const quitWithTransferQuestion = quitButton(fundTransferQuitPopUp, quitForm)
export const quitWithLimitQuestion = quitButton(creditLimitQuitPopUp, quitForm)
export const quitRepayment = quitButton(repaymentQuitPopUp, () => {
  goBack()
  popTo(ROUTES.ZolvaHome)
})
