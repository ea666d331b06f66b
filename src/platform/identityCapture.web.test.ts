import { HkidScan, TuSelfie, type CaptureResult } from './identityCapture'
import { phone, type PhoneAnswers } from './simulatedPhone'

const options = { lang: 'en', isRetake: false } as const
const picture = (type: string) => expect.objectContaining({ type, fileName: `${type}.jpg`, sdkVersion: 'pretended' })
const selfies = [picture('SELFIE_IMAGE_1'), picture('SELFIE_IMAGE_2')]

test.each<[PhoneAnswers['capture'], 'card' | 'selfie', unknown]>([
  ['good', 'card', [picture('ID_HEAD'), picture('ID_FRONT')]],
  ['good', 'selfie', selfies],
  ['failed', 'selfie', { error: 'COLOR_LIVENESS', errorCode: 1102, result: selfies }],
  ['skip', 'card', { errorCode: 'SKIP_IDV' }],
  ['back', 'selfie', { errorCode: 'BACK' }],
])('a prepared answer "%s" (%s) ends the capture without a user', async (end, kind, expected) => {
  phone.answer('capture', end)
  const answer = await new Promise<CaptureResult>(resolve =>
    kind === 'card' ? HkidScan.scanForNewHkid(options, resolve) : TuSelfie.callTuSelfie(options, resolve),
  )
  expect(answer).toEqual(expected)
})
