import { File, Paths } from 'expo-file-system'
import type { ImagePickerResponse } from 'react-native-image-picker'
import { captureExceptionToSentry } from './crashReports'
import { device } from './device'
import { fitPhoto } from './photoSize'
import { fetchCode } from './sharedCode'

/** What a customer handed over. The phone makes a copy for the app, which goes when it is read or dropped. */
export type PickedFile = {
  name: string
  /** Its media type; empty when the phone doesn't know it. */
  type: string
  /** In bytes. */
  size: number
  /** The content as base64 text. */
  read(): Promise<string>
  /** For a file that nobody is going to read. */
  drop(): void
}
export type PhotoRequest = {
  /** How much of the picture survives its compression, from 0 to 1. */
  quality: number
}

/*
 * Each of these gives nothing when the customer changes their mind, and fails when the phone does. They ask for no
 * permission: the camera needs its own beforehand.
 */

export async function takePhoto({ quality, isSelfie }: PhotoRequest & { isSelfie?: boolean }) {
  const { launchCamera } = await fetchCode(() => import('react-native-image-picker'))
  const cameraType = isSelfie ? 'front' : 'back'
  return handOver(launchCamera({ mediaType: 'photo', cameraType, presentationStyle: 'fullScreen' }), quality)
}

export async function pickPhoto({ quality }: PhotoRequest) {
  const { launchImageLibrary } = await fetchCode(() => import('react-native-image-picker'))
  // An iPhone's own photos are of a type that nobody else reads.
  return handOver(launchImageLibrary({ mediaType: 'photo', assetRepresentationMode: 'compatible' }), quality)
}

/** `types` are media types, such as "application/pdf" or "image/*". */
export async function pickFile(types: string[]): Promise<PickedFile | undefined> {
  const { getDocumentAsync } = await fetchCode(() => import('expo-document-picker'))
  // An iPhone's picker hands over a copy already. A second one would leave the first behind.
  const { assets } = await getDocumentAsync({ type: types, copyToCacheDirectory: device.platform === 'android' })
  const [file] = assets ?? []
  return file && toPickedFile(new File(file.uri), file.name, file.mimeType)
}

let underWay = 0

/** No copy of the picker's is left once the last photo has been read. Until then one may still be needed. */
async function handOver(answer: Promise<ImagePickerResponse>, quality: number) {
  underWay++
  try {
    return await toPhoto(await answer, quality)
  } finally {
    underWay--
    if (!underWay && device.platform === 'android') dropCopies()
  }
}

/** Android's picker copies a photo of the library twice, and tells of one copy only. */
function dropCopies() {
  try {
    for (const file of Paths.cache.list()) if (file.name.startsWith('rn_image_picker_lib_temp_')) file.delete()
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** The photo as the lender gets it: no larger than its words need, and compressed once. */
async function toPhoto({ assets, errorCode, errorMessage }: ImagePickerResponse, quality: number) {
  if (errorCode) throw new Error(errorMessage ?? errorCode)
  const { uri: address, fileName: name } = assets?.[0] ?? {}
  if (!address) return undefined
  const original = new File(address)
  try {
    const { ImageManipulator, SaveFormat } = await fetchCode(() => import('expo-image-manipulator'))
    const editor = ImageManipulator.manipulate(address)
    // Only what was drawn is sure to stand upright.
    const { width, height } = await editor.renderAsync()
    const image = await editor.resize(fitPhoto({ width, height })).renderAsync()
    const { uri } = await image.saveAsync({ compress: quality, format: SaveFormat.JPEG })
    return toPickedFile(new File(uri), name)
  } finally {
    original.delete()
  }
}

function toPickedFile(copy: File, name = copy.name as string | null, type = copy.type): PickedFile {
  let content: Promise<string> | undefined
  return {
    name: name ?? copy.name,
    type,
    size: copy.size,
    read: () => (content ??= copy.base64().finally(() => copy.delete())),
    drop: () => copy.delete(),
  }
}
