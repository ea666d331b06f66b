import { IdvConstants } from '@/core/tables/resultCodes'

/**
 * The lender's results for the identity card (`daResult`) and the selfie (`msResult`). "pass" is good, in any letter
 * case.
 */
export type Verdicts = { daResult?: string; msResult?: string }

type Attempts = { hkidScanAttemptCount: number; selfieAttemptCount: number; colorTUSelfieAttemptCount: number }

const MOST_ATTEMPTS = 3

export const isPass = (verdict: string | undefined) => verdict?.toLowerCase() === IdvConstants.PASS

/**
 * Returns what follows the lender's results for the identity card (`daResult`) and the selfie (`msResult`). Each can be
 * tried three times. After that the application continues anyway, and the lender checks the pictures later.
 */
export function nextStep(
  { daResult, msResult }: Verdicts,
  { hkidScanAttemptCount, selfieAttemptCount, colorTUSelfieAttemptCount }: Attempts,
  { isCardJudged, needsFace }: { isCardJudged: boolean; needsFace: boolean },
): 'scanAgain' | 'selfie' | 'selfieAgain' | 'goOn' {
  const selfies = selfieAttemptCount + colorTUSelfieAttemptCount
  if (isCardJudged && !isPass(daResult) && hkidScanAttemptCount < MOST_ATTEMPTS) return 'scanAgain'
  if (!needsFace) return 'goOn'
  if (selfies < 1) return 'selfie'
  return isPass(msResult) || selfies >= MOST_ATTEMPTS ? 'goOn' : 'selfieAgain'
}
