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
 * Asks the lender whether the customer can still reply to the open offer. If so, calls `proceed`. If not, shows the
 * reason. Does neither if the loan is no longer open. If the request fails, shows an alert. Until the request has
 * ended, further calls for the same offer do nothing. `haveLoading` shows the loading overlay during the request.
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

/** Returns what the alert's button does. It ends the offer flow if the loan is still open. */
const getExit = (isSameLoanOpen: boolean) => (isSameLoanOpen ? endOfferFlow : undefined)

/**
 * Shows an alert that the offer has expired. Its button also ends the offer flow. Set `isSameLoanOpen` to false if the
 * loan is no longer open. The button then only closes the alert.
 */
export const showOfferExpired = (isSameLoanOpen = true) =>
  showAlert(
    { message: 'common:LOANOFFER.EXPIRED' },
    { primaryBtnOnClick: getExit(isSameLoanOpen), showCloseIcon: false },
  )

/**
 * Shows why the customer can no longer reply to an offer, usually in a popup. `stage` is the application's current
 * stage. The popup's button opens the next step of the application, or ends the offer flow if there is none. Set
 * `isSameLoanOpen` to false if the loan is no longer open. The button then doesn't end the offer flow.
 */
export function showLoanStage({ stage, ...report }: Partial<StageReport>, isSameLoanOpen = true) {
  if (stage === 'LOAN_PROCESSING_STAGE') return showOfferExpired(isSameLoanOpen)
  if (stage) handleLoanStage({ ...report, stage, silent: false, leave: getExit(isSameLoanOpen) })
}

/**
 * Returns what identifies the open loan in requests: its reference number, and the nonce that the lender has issued for
 * it, with the date of issue. The reference number is '' if it is unknown, as after some logins. The lender then finds
 * the loan by its nonce.
 */
export function getOpenLoanKey() {
  const { referenceNumber = '', ...nonce } = pick(stlApplicationSelector(store.getState()), APPLICATION_KEY_FIELDS)
  return { referenceNumber, ...nonce }
}
