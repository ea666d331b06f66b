import { showAlert } from '@/core/alerts'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { handleLoanStage } from '@/shared/loanStatus/loanStage'
import { KEY } from '@/shared/loanStatus/openLoan'
import { fromThisLoan, leaveOffer } from './openedApplication'
import { getCurrentStage, stlApplicationSelector } from './stlSlice'
import type { StageReport } from './types'

type Options = { haveLoading?: boolean }

/**
 * Asks the lender whether the offer still waits for a reply, and calls `proceed` if it does. If not, shows the customer
 * the application's present stage. `haveLoading` covers the screen meanwhile.
 */
export function whileOfferStands(proceed: () => void, { haveLoading = false }: Options = {}) {
  const isOpen = fromThisLoan()
  store.dispatch(
    getCurrentStage({
      request: findKey(),
      silent: false,
      haveLoading,
      isBeforeReply: true,
      successCallback(report) {
        if (!isOpen()) return
        if (report.stage === 'LOAN_OFFER_STAGE') proceed()
        else tellStage(report)
      },
      unknownCallback: () => isOpen() && tellOfEnd(),
    }),
  )
}

/** Returns what the alert's button does. It ends the offer flow, unless another loan is open by now. */
const getExit = (isOpen: boolean) => (isOpen ? leaveOffer : undefined)

/**
 * Shows that the offer has expired. The alert's button ends the offer flow, provided that this loan is still open
 * (`isOpen`).
 */
export const tellOfEnd = (isOpen = true) =>
  showAlert({ message: 'common:LOANOFFER.EXPIRED' }, { primaryBtnOnClick: getExit(isOpen), showCloseIcon: false })

/**
 * Shows the stage of an application whose offer can't be replied to. The popup's button leads to the next step, if the
 * stage has one. If not, the button ends the offer flow, provided that this loan is still open (`isOpen`).
 */
export function tellStage({ stage, ...report }: Partial<StageReport>, isOpen = true) {
  if (stage === 'LOAN_PROCESSING_STAGE') return tellOfEnd(isOpen)
  if (stage) handleLoanStage({ ...report, stage, silent: false, leave: getExit(isOpen) })
}

/**
 * Returns the key of the open loan. After a login the reference number may be unknown, and is ''. The lender then finds
 * the loan by its nonce.
 */
export function findKey() {
  const { referenceNumber = '', ...nonce } = pick(stlApplicationSelector(store.getState()), KEY)
  return { referenceNumber, ...nonce }
}
