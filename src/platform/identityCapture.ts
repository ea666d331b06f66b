import { lenderModule } from './lenderModules'
import { takePhoto } from './pickedFiles'

export type CaptureOptions = {
  lang: 'zh' | 'en'
  /** The whole verification is done anew. */
  isRetake: boolean
}
/** One picture for the identity check. Whatever the kit put there goes on as it is. */
export type CaptureItem = {
  /** May be broken into lines. */
  base64Str: string
  fileName: string
  type: string
  sdkVersion: string
  /** Of identity cards: the year of their issue. */
  hkidVersion?: string
  custom?: unknown
}
/** Why there are no pictures, or, in `result`, none that prove anything. */
export type CaptureFailure = { error?: string; errorCode?: string | number; result?: CaptureItem[] }
export type CaptureAnswer = CaptureItem[] | CaptureFailure

/** The lender's own kits for identity cards and faces. A build without them takes a plain photo. */
export const HkidScan = {
  /** For the smart identity card of 2018. */
  scanForNewHkid(options: CaptureOptions, onAnswer: (answer: CaptureAnswer) => void): void {
    const kit = lenderModule('HkidScan')
    if (kit) kit.scanForNewHkid(options, onAnswer)
    else void takePicture({ type: 'ID_FRONT', hkidVersion: '2018' }).then(onAnswer)
  },
}
export const TuSelfie = {
  callTuSelfie(options: CaptureOptions, onAnswer: (answer: CaptureAnswer) => void): void {
    const kit = lenderModule('TuSelfie')
    if (kit) kit.callTuSelfie(options, onAnswer)
    else void takePicture({ type: 'SELFIE_IMAGE_1' }).then(onAnswer)
  },
}

async function takePicture(kind: Pick<CaptureItem, 'type' | 'hkidVersion'>): Promise<CaptureAnswer> {
  try {
    const photo = await takePhoto({ quality: 0.8, isSelfie: !kind.hkidVersion })
    if (!photo) return { errorCode: 'BACK' }
    return [{ ...kind, base64Str: await photo.read(), fileName: `${kind.type}.jpg`, sdkVersion: 'camera' }]
  } catch (error) {
    return { error: String(error) }
  }
}
