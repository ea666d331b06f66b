import { lookUp, tellNotReceived } from '@/core/commit'
import { LoanOfferService } from './loanOfferService'
import { findKey, tellStage } from './whileOfferStands'

type Ends = {
  /** The lender has it. */
  onReceived: () => void
  /** It can be sent again. */
  onMissing?: () => void
}

/** For whoever has answered an offer and heard nothing: a lender who has got the answer no longer waits for one. */
export function lookAtOffer({ onReceived, onMissing }: Ends) {
  const application = findKey()
  return lookUp(async () => {
    const answer = await LoanOfferService.getCurrentStage(application, true)
    if (answer.outcome !== 'good') return
    const { currentStage: stage } = answer.data
    if (stage === 'LOAN_REJECTED_STAGE' || stage === 'LOAN_CANCELLED_STAGE') return () => tellStage({ stage })
    if (stage !== 'LOAN_OFFER_STAGE') return onReceived
    return () => {
      onMissing?.()
      tellNotReceived()
    }
  })
}
