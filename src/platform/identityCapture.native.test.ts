import { HkidScan, TuSelfie, type CaptureResult } from './identityCapture'
import { phone } from './simulatedPhone'

const options = { lang: 'en', isRetake: false } as const
const answerOf = (kit: (onAnswer: (answer: CaptureResult) => void) => void) => new Promise<CaptureResult>(kit)

test("takes a photo with the camera in a build without the lender's SDKs", async () => {
  phone.answer('file', new File(['800x600'], '1.jpg', { type: 'image/jpeg' }))
  expect(await answerOf(onAnswer => HkidScan.scanForNewHkid(options, onAnswer))).toEqual([
    expect.objectContaining({
      type: 'ID_FRONT',
      fileName: 'ID_FRONT.jpg',
      hkidVersion: '2018',
      base64Str: btoa('800x600 at 0.8'),
    }),
  ])
  phone.answer('file', null)
  expect(await answerOf(onAnswer => TuSelfie.callTuSelfie(options, onAnswer))).toEqual({ errorCode: 'BACK' })
  phone.answer('file', new Error('No camera'))
  expect(await answerOf(onAnswer => TuSelfie.callTuSelfie(options, onAnswer))).toEqual({ error: 'Error: No camera' })
})
