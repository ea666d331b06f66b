import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'
import type { SpokenAgreement } from '@/offer/signing/agreement'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { fillTemplate, templateKey } from './agreementText'

/**
 * Returns the HTML of an agreement, filled in with the loan's data. Undefined while the lender's text or the loan is
 * missing.
 */
export function useAgreementText(name: SpokenAgreement) {
  const { isSTL, detail } = useConfirmationFlow()
  const texts: Partial<Record<string, string | null>> = useAppSelector(termTextsSelector)
  return (detail.loanACno && fillTemplate(texts[templateKey(name, detail, isSTL)], detail)) || undefined
}
