import { toBase64 } from '../base64'
import type { CaptureAnswer, CaptureItem, CaptureOptions } from '../identityCapture'
import { say } from '../page'
import { phone, type PhoneAnswers } from '../pretendedPhone'
import { photograph } from './scenes'
import { openViewfinder } from './viewfinder'

const WORDS = {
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

/** What the lender's kits answer when the colours on a face don't change as those of the screen do. */
const NOT_ALIVE = { error: 'COLOR_LIVENESS', errorCode: 1102 }

export async function captureIdentity(subject: 'card' | 'face', { lang }: CaptureOptions): Promise<CaptureAnswer> {
  const end = await phone.ask('capture', () => open(subject, lang))
  if (end === 'skip') return { errorCode: 'SKIP_IDV' }
  if (end === 'back') return { errorCode: 'BACK' }
  if (subject === 'card')
    return end === 'good' ? takePictures('identityCard', ['ID_HEAD', 'ID_FRONT']) : { error: 'NO_CARD' }
  const pictures = await takePictures('face', ['SELFIE_IMAGE_1', 'SELFIE_IMAGE_2'])
  return end === 'good' ? pictures : { ...NOT_ALIVE, result: pictures }
}

function open(subject: 'card' | 'face', lang: CaptureOptions['lang']) {
  const { [subject]: own, back, skip, lookAway } = WORDS[lang]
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

async function takePictures(scene: 'identityCard' | 'face', kinds: string[]): Promise<CaptureItem[]> {
  const picture = await toBase64(await photograph(scene, 0.6))
  return kinds.map(type => ({
    // The kits break it into lines.
    base64Str: picture.replace(/.{76}/g, '$&\n'),
    fileName: `${type}.jpg`,
    type,
    sdkVersion: 'pretended',
    ...(scene === 'identityCard' && { hkidVersion: '2018' }),
  }))
}

/** Null when somebody leaves without a photo. */
export async function photographOnScreen(quality: number, isSelfie = false): Promise<File | null> {
  const scene = await openViewfinder({
    title: say('Camera', '相機'),
    scenes: isSelfie
      ? { face: say('You', '你') }
      : {
          letter: say('Letter', '信件'),
          bankCard: say('Bank card', '銀行卡'),
          identityCard: say('Identity card', '身份證'),
        },
    shutter: [say('Take photo', '拍照'), scene => scene],
    exits: [[say('Cancel', '取消'), null]],
  })
  return scene && photograph(scene, quality)
}
