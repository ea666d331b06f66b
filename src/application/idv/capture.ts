import type { CaptureResult, CapturedPicture } from '@/platform/identityCapture'

/** What is uploaded: photos of the identity card, a selfie, or a selfie that the phone's liveness check has refused. */
export type UploadStep = 'submit-hkid' | 'submit-selfie' | 'submit-failed-selfie'
/** Pictures to upload. If the phone's liveness check has refused a selfie, `error` and `errorCode` say why. */
export type CapturedPictures = CapturedPicture[] & { error?: string; errorCode?: string | number }

/** Error codes of the liveness check: the colours on the face didn't change with those of the screen. */
const COLOR_LIVENESS: readonly unknown[] = [1000, 1102, 1103, 1104, 1105, 1106, 1107]
const isColorLivenessError = (code: unknown) => COLOR_LIVENESS.includes(code)

/**
 * `skip`: the applicant wants no identity check. `back`: they closed the camera. `failed`: there are no usable
 * pictures.
 */
export type CaptureOutcome = { step: UploadStep; capture: CapturedPictures } | 'skip' | 'back' | 'failed'

/**
 * Converts the camera's result. Returns the pictures to upload or, if none are usable, `skip`, `back` or `failed`. A
 * selfie that the phone has refused because of the colours on the face is still usable.
 */
export function toCaptureOutcome(captureResult: CaptureResult, isSelfie: boolean): CaptureOutcome {
  if (Array.isArray(captureResult)) {
    return captureResult.length
      ? { step: isSelfie ? 'submit-selfie' : 'submit-hkid', capture: captureResult }
      : 'failed'
  }
  const { error, errorCode, result } = captureResult
  if (isSelfie && isColorLivenessError(errorCode) && result?.length) {
    return { step: 'submit-failed-selfie', capture: Object.assign([...result], { error, errorCode }) }
  }
  const reason = error || errorCode
  if (reason === '2' || reason === 'SKIP_IDV') return 'skip'
  return reason === 'BACK' ? 'back' : 'failed'
}

/**
 * Hands the captured pictures over to the upload screen. They must not be in route parameters, which end up in the
 * navigation history and in crash reports.
 */
export const pendingUpload: { capture?: CapturedPictures } = {}
