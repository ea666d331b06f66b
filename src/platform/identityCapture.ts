import { getLenderModule } from './lenderModules'
import { takePhoto } from './pickedFiles'

export type CaptureOptions = {
  lang: 'zh' | 'en'
  /** True if the user repeats the whole identity check. */
  isRetake: boolean
}
/** One picture for the identity check. Fields that the lender's SDKs have added are sent on unchanged. */
export type CapturedPicture = {
  /** Can contain line breaks. */
  base64Str: string
  fileName: string
  type: string
  sdkVersion: string
  /** Only for identity cards: the version of the card, such as "2018". */
  hkidVersion?: string
  custom?: unknown
}
/** Why a capture failed. `result` contains pictures that were taken but can't be used as proof. */
export type CaptureFailure = { error?: string; errorCode?: string | number; result?: CapturedPicture[] }
export type CaptureResult = CapturedPicture[] | CaptureFailure

/** The lender's SDK that scans identity cards. A build without it takes a photo with the camera. */
export const HkidScan = {
  /**
   * Scans an identity card of the version of 2018. `onAnswer` is called with the pictures, or with the reason for a
   * failure.
   */
  scanForNewHkid(options: CaptureOptions, onAnswer: (answer: CaptureResult) => void): void {
    const kit = getLenderModule('HkidScan')
    if (kit) kit.scanForNewHkid(options, onAnswer)
    else void takePicture({ type: 'ID_FRONT', hkidVersion: '2018' }).then(onAnswer)
  },
}
/** The lender's SDK that takes selfies. A build without it takes a photo with the front camera. */
export const TuSelfie = {
  /** `onAnswer` is called with the pictures, or with the reason for a failure. */
  callTuSelfie(options: CaptureOptions, onAnswer: (answer: CaptureResult) => void): void {
    const kit = getLenderModule('TuSelfie')
    if (kit) kit.callTuSelfie(options, onAnswer)
    else void takePicture({ type: 'SELFIE_IMAGE_1' }).then(onAnswer)
  },
}

async function takePicture(kind: Pick<CapturedPicture, 'type' | 'hkidVersion'>): Promise<CaptureResult> {
  try {
    const photo = await takePhoto({ quality: 0.8, isSelfie: !kind.hkidVersion })
    if (!photo) return { errorCode: 'BACK' }
    return [{ ...kind, base64Str: await photo.read(), fileName: `${kind.type}.jpg`, sdkVersion: 'camera' }]
  } catch (error) {
    return { error: String(error) }
  }
}
