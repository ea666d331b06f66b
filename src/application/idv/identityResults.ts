import { IdvConstants } from '@/core/tables/resultCodes'

/**
 * The lender's results for the identity card (`daResult`) and the selfie (`msResult`). "pass" is good, in any letter
 * case.
 */
export type IdentityResults = { daResult?: string; msResult?: string }

type Attempts = { hkidScanAttemptCount: number; selfieAttemptCount: number; colorTUSelfieAttemptCount: number }

type IdentityCheckOptions = {
  /** False if the lender checks the identity card only later. */
  isCardChecked: boolean
  /** False if iAM Smart has identified the applicant. */
  needsSelfie: boolean
}

const MAX_ATTEMPTS = 3

export const isPassed = (verdict: string | undefined) => verdict?.toLowerCase() === IdvConstants.PASS

/**
 * Returns the next step of the identity check, after the lender's results for the identity card (`daResult`) and the
 * selfie (`msResult`). The applicant has three tries for each. After the third, the check goes on in any case. The
 * attempt counts must include the try that has just ended. If `isCardChecked` is false, `daResult` is ignored.
 */
export function getNextIdentityStep(
  { daResult, msResult }: IdentityResults,
  { hkidScanAttemptCount, selfieAttemptCount, colorTUSelfieAttemptCount }: Attempts,
  { isCardChecked, needsSelfie }: IdentityCheckOptions,
): 'scanAgain' | 'selfie' | 'selfieAgain' | 'continue' {
  const selfies = selfieAttemptCount + colorTUSelfieAttemptCount
  if (isCardChecked && !isPassed(daResult) && hkidScanAttemptCount < MAX_ATTEMPTS) return 'scanAgain'
  if (!needsSelfie) return 'continue'
  if (selfies < 1) return 'selfie'
  return isPassed(msResult) || selfies >= MAX_ATTEMPTS ? 'continue' : 'selfieAgain'
}
