import type { ComponentProps } from 'react'
import LoanConfirmationAnimation from '@/assets/animations/LoanConfirmationAnimation.json'
import LoanOfferAnimation from '@/assets/animations/LoanOfferAnimation.json'
import LoanProcessingAnimation from '@/assets/animations/LoanProcessingAnimation.json'
import RetakeIdvAnimation from '@/assets/animations/RetakeIdvAnimation.json'
import WaitingForDbAnimation from '@/assets/animations/WaitingForDbAnimation.json'
import type { STL_STAGE_MAPPING, StlStage } from '@/core/tables/stages'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

/** What an application's stage is called in translation keys. */
export type StatusWord = (typeof STL_STAGE_MAPPING)[StlStage]

const ANIMATIONS: { [status in StatusWord]?: ComponentProps<typeof PopUpAnimation>['source'] } = {
  processing: LoanProcessingAnimation,
  waiting_for_db: WaitingForDbAnimation,
  loan_offer: LoanOfferAnimation,
  loan_confirmation: LoanConfirmationAnimation,
  retake_idv: RetakeIdvAnimation,
}

/** The animation of a stage. An application that has come to its end has none. */
export function LoanStatusIcon({ status }: { status: StatusWord }) {
  const source = ANIMATIONS[status]
  return source && <PopUpAnimation source={source} />
}
