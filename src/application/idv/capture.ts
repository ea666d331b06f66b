import type { CaptureAnswer, CaptureItem } from '@/platform/identityCapture'

export type UploadStep = 'submit-hkid' | 'submit-selfie' | 'submit-failed-selfie'
/** Pictures on their way to the lender. Those of a selfie that was refused while it was taken say why. */
export type Capture = CaptureItem[] & { error?: string; errorCode?: string | number }

/** The colours on the face did not change as those of the screen did. */
const COLOR_LIVENESS: readonly unknown[] = [1000, 1102, 1103, 1104, 1105, 1106, 1107]
const isColorLivenessError = (code: unknown) => COLOR_LIVENESS.includes(code)

export type Outcome = { step: UploadStep; capture: Capture } | 'skip' | 'back' | 'failed'

/** What comes of an answer of the phone's kits. Without pictures there is nothing to send. */
export function readCapture(answer: CaptureAnswer, isSelfie: boolean): Outcome {
  if (Array.isArray(answer)) {
    return answer.length ? { step: isSelfie ? 'submit-selfie' : 'submit-hkid', capture: answer } : 'failed'
  }
  const { error, errorCode, result } = answer
  if (isSelfie && isColorLivenessError(errorCode) && result?.length) {
    return { step: 'submit-failed-selfie', capture: Object.assign([...result], { error, errorCode }) }
  }
  const reason = error || errorCode
  if (reason === '2' || reason === 'SKIP_IDV') return 'skip'
  return reason === 'BACK' ? 'back' : 'failed'
}

/** Pictures of people and their cards never lie in a route's parameters, which end up in histories and reports. */
export const onTheWay: { capture?: Capture } = {}
