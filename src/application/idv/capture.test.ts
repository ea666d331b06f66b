import type { CaptureResult } from '@/platform/identityCapture'
import { toCaptureOutcome } from './capture'

const picture = { base64Str: 'bWU=', fileName: 'me.jpg', type: 'SELFIE_IMAGE_1', sdkVersion: '1' }
const refused = { error: 'COLOR', errorCode: 1102, result: [picture] }

test.each<[CaptureResult, card: string, selfie: string]>([
  [[picture], 'submit-hkid', 'submit-selfie'],
  [refused, 'failed', 'submit-failed-selfie'],
  // There are no pictures to upload.
  [[], 'failed', 'failed'],
  [{ ...refused, result: undefined }, 'failed', 'failed'],
  [{ ...refused, errorCode: '1102' }, 'failed', 'failed'],
  [{ errorCode: '2' }, 'skip', 'skip'],
  [{ error: 'SKIP_IDV' }, 'skip', 'skip'],
  [{ errorCode: 'BACK' }, 'back', 'back'],
  [{ error: 'NO_CAMERA', errorCode: 'BACK' }, 'failed', 'failed'],
])('the answer %j leads to %s for a card and to %s for a selfie', (answer, ...expected) => {
  const found = [false, true].map(isSelfie => {
    const outcome = toCaptureOutcome(answer, isSelfie)
    return typeof outcome === 'string' ? outcome : outcome.step
  })
  expect(found).toEqual(expected)
})
