import type { CaptureResult, CaptureOptions, HkidScan as PhoneScan, TuSelfie as PhoneSelfie } from './identityCapture'
import { loadModule } from './sharedCode'

export type { CaptureResult, CaptureFailure, CapturedPicture, CaptureOptions } from './identityCapture'

async function capture(subject: 'card' | 'face', options: CaptureOptions, onAnswer: (answer: CaptureResult) => void) {
  const { captureIdentity } = await loadModule(() => import('./simulated/cameras'))
  onAnswer(await captureIdentity(subject, options))
}

export const HkidScan: typeof PhoneScan = {
  scanForNewHkid: (options, onAnswer) => void capture('card', options, onAnswer),
}
export const TuSelfie: typeof PhoneSelfie = {
  callTuSelfie: (options, onAnswer) => void capture('face', options, onAnswer),
}
