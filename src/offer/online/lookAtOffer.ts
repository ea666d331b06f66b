import { showNotReceived, type OutcomeCheck } from '@/core/commit'
import { isStackInFront } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { isUnknown, LoanOfferService } from './loanOfferService'
import { fromThisLoan } from './openedApplication'
import { findKey, tellOfEnd, tellStage } from './whileOfferStands'

type Ends = {
  /** It has asked for another offer, on which the lender works by now. For any other answer that means that the offer has ended. */
  isRevision?: boolean
  /** The lender has it. */
  onReceived: () => void
  /** It can be sent again. */
  onMissing?: () => void
}

/**
 * For whoever has answered an offer and heard nothing: a lender who has got the answer no longer waits for one. A link may have
 * opened another loan since. That gets nothing of this one.
 */
export function lookAtOffer({ isRevision, onReceived, onMissing }: Ends): OutcomeCheck {
  const application = findKey()
  const isOpen = fromThisLoan()
  const find = async () => {
    const answer = await LoanOfferService.getCurrentStage(application, true)
    if (answer.outcome !== 'good') return isUnknown(answer) ? () => tellOfEnd(isOpen()) : undefined
    const { currentStage: stage } = answer.data
    const hasEnded = ['LOAN_REJECTED_STAGE', 'LOAN_CANCELLED_STAGE', !isRevision && 'LOAN_PROCESSING_STAGE']
    if (hasEnded.includes(stage)) return () => tellStage({ stage }, isOpen())
    if (stage !== 'LOAN_OFFER_STAGE') {
      return () => {
        if (isOpen()) onReceived()
        // Elsewhere the result lies beneath, if there is one.
        if (!isOpen() || !isStackInFront(ROUTES.LoanOffer)) toast.show(i18n.t('common:submit_successfully'))
      }
    }
    return () => {
      if (isOpen()) onMissing?.()
      showNotReceived()
    }
  }
  return { find }
}
