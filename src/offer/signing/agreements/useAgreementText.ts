import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { fillTemplate, getAgreementTextKey } from './agreementText'

/**
 * Returns the HTML of an agreement, filled in with the data of the loan that the current screen is about. Returns
 * undefined while the lender's text or the loan is missing.
 */
export function useAgreementText(name: RecordedAgreement) {
  const { isSTL, detail } = useConfirmationFlow()
  const texts: Partial<Record<string, string | null>> = useAppSelector(termTextsSelector)
  return (detail.loanACno && fillTemplate(texts[getAgreementTextKey(name, detail, isSTL)], detail)) || undefined
}
