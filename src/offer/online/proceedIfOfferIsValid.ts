import { showAlert } from '@/core/alerts'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { handleLoanStage } from '@/shared/loanStatus/loanStage'
import { APPLICATION_KEY_FIELDS } from '@/shared/loanStatus/openLoan'
import { trackOpenLoan, endOfferFlow } from './offerFlow'
import { getCurrentStage, stlApplicationSelector } from './stlSlice'
import type { StageReport } from './types'

type Options = { haveLoading?: boolean }

/**
 * Asks the lender whether the customer can still reply to the open offer, and calls `proceed` if so. If not, shows the
 * customer why. `haveLoading` shows the loading overlay meanwhile.
 */
export function proceedIfOfferIsValid(proceed: () => void, { haveLoading = false }: Options = {}) {
  const isOpen = trackOpenLoan()
  store.dispatch(
    getCurrentStage({
      request: getOpenLoanKey(),
      silent: false,
      haveLoading,
      isBeforeReply: true,
      successCallback(report) {
        if (!isOpen()) return
        if (report.stage === 'LOAN_OFFER_STAGE') proceed()
        else showLoanStage(report)
      },
      unknownCallback: () => isOpen() && showOfferExpired(),
    }),
  )
}

/** Returns what the alert's button does. It ends the offer flow, unless another loan is open by now. */
const getExit = (isOpen: boolean) => (isOpen ? endOfferFlow : undefined)

/**
 * Shows that the offer has expired. The alert's button also ends the offer flow, unless another loan is open by now
 * (`isOpen` is false).
 */
export const showOfferExpired = (isOpen = true) =>
  showAlert({ message: 'common:LOANOFFER.EXPIRED' }, { primaryBtnOnClick: getExit(isOpen), showCloseIcon: false })

/**
 * Shows the stage of an application, because the customer can no longer reply to its offer. The popup's button leads to
 * the next step. If the stage has none, the button ends the offer flow, unless another loan is open by now (`isOpen` is
 * false).
 */
export function showLoanStage({ stage, ...report }: Partial<StageReport>, isOpen = true) {
  if (stage === 'LOAN_PROCESSING_STAGE') return showOfferExpired(isOpen)
  if (stage) handleLoanStage({ ...report, stage, silent: false, leave: getExit(isOpen) })
}

/**
 * Returns the reference number and the nonce of the open loan, which identify it in requests. After a login the
 * reference number may be unknown, and is ''. The lender then finds the loan by its nonce.
 */
export function getOpenLoanKey() {
  const { referenceNumber = '', ...nonce } = pick(stlApplicationSelector(store.getState()), APPLICATION_KEY_FIELDS)
  return { referenceNumber, ...nonce }
}
