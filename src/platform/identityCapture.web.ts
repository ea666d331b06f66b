import type { CaptureAnswer, CaptureOptions, HkidScan as PhoneScan, TuSelfie as PhoneSelfie } from './identityCapture'
import { fetchCode } from './sharedCode'

export type { CaptureAnswer, CaptureFailure, CaptureItem, CaptureOptions } from './identityCapture'

async function capture(subject: 'card' | 'face', options: CaptureOptions, onAnswer: (answer: CaptureAnswer) => void) {
  const { captureIdentity } = await fetchCode(() => import('./simulated/cameras'))
  onAnswer(await captureIdentity(subject, options))
}

export const HkidScan: typeof PhoneScan = {
  scanForNewHkid: (options, onAnswer) => void capture('card', options, onAnswer),
}
export const TuSelfie: typeof PhoneSelfie = {
  callTuSelfie: (options, onAnswer) => void capture('face', options, onAnswer),
}
