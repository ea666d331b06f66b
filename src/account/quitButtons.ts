import { goBack, navigationRef, popTo } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { quitButton } from '@/shared/flow/quitButtons'
import { creditLimitQuitPopUp, fundTransferQuitPopUp, repaymentQuitPopUp } from '@/shared/flow/quitPopUps'
import { navigateToZolvaHome } from './accountHome'

function quitForm() {
  goBack()
  navigateToZolvaHome(navigationRef)
}

export const quitFundTransfer = quitButton(fundTransferQuitPopUp, quitForm)
export const quitCreditLimit = quitButton(creditLimitQuitPopUp, quitForm)
export const quitRepayment = quitButton(repaymentQuitPopUp, () => {
  goBack()
  popTo(ROUTES.ZolvaHome)
})
