import { IdvConstants } from '@/core/tables/resultCodes'

export type Verdicts = { daResult?: string; msResult?: string }

type Attempts = { hkidScanAttemptCount: number; selfieAttemptCount: number; colorTUSelfieAttemptCount: number }

const MOST_ATTEMPTS = 3

export const isPass = (verdict: string | undefined) => verdict?.toLowerCase() === IdvConstants.PASS

/**
 * What follows a verdict on the card (`daResult`), the face (`msResult`) or both. Card and face have three tries each;
 * then it goes on all the same, and the lender looks at the pictures.
 */
export function nextStep(
  { daResult, msResult }: Verdicts,
  { hkidScanAttemptCount, selfieAttemptCount, colorTUSelfieAttemptCount }: Attempts,
  /** Without instant checks nobody has judged the card. */
  { isCardJudged, needsFace }: { isCardJudged: boolean; needsFace: boolean },
): 'scanAgain' | 'selfie' | 'selfieAgain' | 'goOn' {
  const selfies = selfieAttemptCount + colorTUSelfieAttemptCount
  if (isCardJudged && !isPass(daResult) && hkidScanAttemptCount < MOST_ATTEMPTS) return 'scanAgain'
  if (!needsFace) return 'goOn'
  if (selfies < 1) return 'selfie'
  return isPass(msResult) || selfies >= MOST_ATTEMPTS ? 'goOn' : 'selfieAgain'
}
