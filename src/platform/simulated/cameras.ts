import { blobToBase64 } from '../base64'
import type { CaptureResult, CapturedPicture, CaptureOptions } from '../identityCapture'
import { inDocumentLanguage } from '../htmlDocument'
import { phone, type PhoneAnswers } from '../simulatedPhone'
import { renderPhoto } from './scenes'
import { openViewfinder } from './viewfinder'

const TEXTS = {
  en: {
    card: ['Scan your identity card', 'Place the card inside the frame.', 'Scan'],
    face: ['Take a selfie', 'Keep your face inside the frame.', 'Take selfie'],
    back: 'Back',
    skip: 'Skip',
    lookAway: 'Look away',
  },
  zh: {
    card: ['掃描身份證', '請將身份證放在框內。', '掃描'],
    face: ['自拍', '請將面部保持在框內。', '自拍'],
    back: '返回',
    skip: '略過',
    lookAway: '望向別處',
  },
} as const

/**
 * The answer of the lender's SDK when the screen's colours aren't reflected by the face. So it may be a photo of a
 * face.
 */
const NOT_ALIVE = { error: 'COLOR_LIVENESS', errorCode: 1102 }

/**
 * Opens the simulated scan of an identity card, or the simulated selfie. Returns what the lender's SDK would return.
 * Tests can prepare the answer with `phone.answer('capture', …)`, and then nothing opens.
 */
export async function captureIdentity(subject: 'card' | 'face', { lang }: CaptureOptions): Promise<CaptureResult> {
  const end = await phone.ask('capture', () => open(subject, lang))
  if (end === 'skip') return { errorCode: 'SKIP_IDV' }
  if (end === 'back') return { errorCode: 'BACK' }
  if (subject === 'card')
    return end === 'good' ? takePictures('identityCard', ['ID_HEAD', 'ID_FRONT']) : { error: 'NO_CARD' }
  const pictures = await takePictures('face', ['SELFIE_IMAGE_1', 'SELFIE_IMAGE_2'])
  return end === 'good' ? pictures : { ...NOT_ALIVE, result: pictures }
}

function open(subject: 'card' | 'face', lang: CaptureOptions['lang']) {
  const { [subject]: own, back, skip, lookAway } = TEXTS[lang]
  const [title, hint, shutter] = own
  return openViewfinder<PhoneAnswers['capture']>({
    title,
    hint,
    scenes: subject === 'card' ? { identityCard: title } : { face: title },
    frame: subject,
    shutter: [shutter, () => 'good'],
    exits: [[back, 'back'], ...(subject === 'face' ? [[lookAway, 'failed'] as const] : []), [skip, 'skip']],
  })
}

async function takePictures(scene: 'identityCard' | 'face', kinds: string[]): Promise<CapturedPicture[]> {
  const picture = await blobToBase64(await renderPhoto(scene, 0.6))
  return kinds.map(type => ({
    // The SDKs put line breaks into it.
    base64Str: picture.replace(/.{76}/g, '$&\n'),
    fileName: `${type}.jpg`,
    type,
    sdkVersion: 'pretended',
    ...(scene === 'identityCard' && { hkidVersion: '2018' }),
  }))
}

/**
 * Opens the simulated camera. Returns the photo as a JPEG file, or null if the user cancels. `quality` is the quality
 * of the compression, from 0 to 1. `isSelfie` shows a face in place of documents.
 */
export async function openCamera(quality: number, isSelfie = false): Promise<File | null> {
  const scene = await openViewfinder({
    title: inDocumentLanguage('Camera', '相機'),
    scenes: isSelfie
      ? { face: inDocumentLanguage('You', '你') }
      : {
          letter: inDocumentLanguage('Letter', '信件'),
          bankCard: inDocumentLanguage('Bank card', '銀行卡'),
          identityCard: inDocumentLanguage('Identity card', '身份證'),
        },
    shutter: [inDocumentLanguage('Take photo', '拍照'), scene => scene],
    exits: [[inDocumentLanguage('Cancel', '取消'), null]],
  })
  return scene && renderPhoto(scene, quality)
}
