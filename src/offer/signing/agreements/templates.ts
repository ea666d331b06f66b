import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'
import type { SpokenAgreement } from '@/offer/signing/agreement'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { fillTemplate, templateKey } from './agreementText'

/** An agreement with the loan's figures. Nothing while the lender's text is missing, or the loan. */
export function useAgreementText(name: SpokenAgreement) {
  const { isSTL, detail } = useConfirmationFlow()
  const texts: Partial<Record<string, string | null>> = useAppSelector(termTextsSelector)
  return (detail.loanACno && fillTemplate(texts[templateKey(name, detail, isSTL)], detail)) || undefined
}
