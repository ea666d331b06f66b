import { showNotReceived, type OutcomeCheck } from '@/core/commit'
import { isStackInFront } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { isApplicationUnknown, LoanOfferService } from './loanOfferService'
import { trackOpenLoan } from './offerFlow'
import { getOpenLoanKey, showOfferExpired, showLoanStage } from './proceedIfOfferIsValid'

type OfferCheckOptions = {
  /**
   * The request has asked for another offer. The lender then processes it again. For any other request, that stage
   * means that the offer has ended.
   */
  isRevision?: boolean
  /** Called if the lender has received the request, so the customer can go on. */
  onReceived: () => void
  /** Called if the lender hasn't received the request, so the customer can send it again. */
  onNotReceived?: () => void
}

/**
 * Creates the option `checkOutcome` of `commit` for a request that replies to the open offer. If the answer to the
 * request gets lost, an alert opens. Its button asks the lender about the offer:
 *
 * - If the lender has received the request, calls `onReceived`.
 * - If the lender hasn't received the request, shows that, and calls `onNotReceived`.
 * - If the offer has ended, only shows that.
 * - If the lender gives no clear answer, the alert about the lost answer opens again.
 *
 * If the loan is no longer open, calls neither function. Set `isRevision` if the request asks for another amount or
 * term.
 */
export function createOfferOutcomeCheck({ isRevision, onReceived, onNotReceived }: OfferCheckOptions): OutcomeCheck {
  const application = getOpenLoanKey()
  const isOpen = trackOpenLoan()
  const find = async () => {
    const answer = await LoanOfferService.getCurrentStage(application, true)
    if (answer.outcome !== 'good') return isApplicationUnknown(answer) ? () => showOfferExpired(isOpen()) : undefined
    const { currentStage: stage } = answer.data
    const hasEnded = ['LOAN_REJECTED_STAGE', 'LOAN_CANCELLED_STAGE', !isRevision && 'LOAN_PROCESSING_STAGE']
    if (hasEnded.includes(stage)) return () => showLoanStage({ stage }, isOpen())
    if (stage !== 'LOAN_OFFER_STAGE') {
      return () => {
        if (isOpen()) onReceived()
        // In the offer flow the customer sees the result. Elsewhere a toast confirms that the request was received.
        if (!isOpen() || !isStackInFront(ROUTES.LoanOffer)) toast.show(i18n.t('common:submit_successfully'))
      }
    }
    return () => {
      if (isOpen()) onNotReceived?.()
      showNotReceived()
    }
  }
  return { find }
}
