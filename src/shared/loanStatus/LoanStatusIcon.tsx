import type { ComponentProps } from 'react'
import LoanConfirmationAnimation from '@/assets/animations/LoanConfirmationAnimation.json'
import LoanOfferAnimation from '@/assets/animations/LoanOfferAnimation.json'
import LoanProcessingAnimation from '@/assets/animations/LoanProcessingAnimation.json'
import RetakeIdvAnimation from '@/assets/animations/RetakeIdvAnimation.json'
import WaitingForDbAnimation from '@/assets/animations/WaitingForDbAnimation.json'
import type { STL_STAGE_MAPPING, StlStage } from '@/core/tables/stages'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

/** The name of an application's stage in translation keys, such as "loan_offer". */
export type StatusKey = (typeof STL_STAGE_MAPPING)[StlStage]

const ANIMATIONS: { [status in StatusKey]?: ComponentProps<typeof PopUpAnimation>['source'] } = {
  processing: LoanProcessingAnimation,
  waiting_for_db: WaitingForDbAnimation,
  loan_offer: LoanOfferAnimation,
  loan_confirmation: LoanConfirmationAnimation,
  retake_idv: RetakeIdvAnimation,
}

/** Shows the animation of an application's stage. Nothing for an application that has ended. */
export function LoanStatusIcon({ status }: { status: StatusKey }) {
  const source = ANIMATIONS[status]
  return source && <PopUpAnimation source={source} />
}
