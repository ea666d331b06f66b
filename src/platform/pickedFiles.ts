import { File, Paths } from 'expo-file-system'
import type { ImagePickerResponse } from 'react-native-image-picker'
import { captureExceptionToSentry } from './crashReports'
import { device } from './device'
import { limitPhotoSize } from './photoSize'
import { loadModule } from './sharedCode'

/**
 * A file that the user has chosen, or a photo. Phones copy it for the app. Call `read` or `discard`, which delete the
 * copy.
 */
export type PickedFile = {
  name: string
  /** The media type, or an empty text if the phone doesn't know it. */
  type: string
  /** In bytes. */
  size: number
  /** Returns the content as base64 text. It can be called again. */
  read(): Promise<string>
  /** Deletes the copy of a file that isn't needed. */
  discard(): void
}
export type PhotoOptions = {
  /** Quality of the JPEG compression, from 0 to 1. */
  quality: number
}

/**
 * Opens the camera and returns the photo as a `PickedFile`, scaled down for the lender. `isSelfie` chooses the front
 * camera. Returns undefined if the user cancels, and rejects if the camera fails. Request the permission for the camera
 * first.
 */
export async function takePhoto({ quality, isSelfie }: PhotoOptions & { isSelfie?: boolean }) {
  const { launchCamera } = await loadModule(() => import('react-native-image-picker'))
  const cameraType = isSelfie ? 'front' : 'back'
  return receivePhoto(launchCamera({ mediaType: 'photo', cameraType, presentationStyle: 'fullScreen' }), quality)
}

/**
 * Lets the user choose a photo from the library, and returns it as a `PickedFile`, scaled down for the lender. Returns
 * undefined if the user cancels, and rejects if the photo can't be read. Needs no permission.
 */
export async function pickPhoto({ quality }: PhotoOptions) {
  const { launchImageLibrary } = await loadModule(() => import('react-native-image-picker'))
  // iPhones store photos in a format that few others can read. `compatible` converts them.
  return receivePhoto(launchImageLibrary({ mediaType: 'photo', assetRepresentationMode: 'compatible' }), quality)
}

/**
 * Lets the user choose a file, and returns it as a `PickedFile`. `types` are the allowed media types, such as
 * "application/pdf" or "image/*". Returns undefined if the user cancels, and rejects if the phone fails. Needs no
 * permission.
 */
export async function pickFile(types: string[]): Promise<PickedFile | undefined> {
  const { getDocumentAsync } = await loadModule(() => import('expo-document-picker'))
  // On iOS the picker always makes a copy. With this option there would be a second one, and the first would stay.
  const { assets } = await getDocumentAsync({ type: types, copyToCacheDirectory: device.platform === 'android' })
  const [file] = assets ?? []
  return file && toPickedFile(new File(file.uri), file.name, file.mimeType)
}

let pendingPhotos = 0

/**
 * Returns the photo, and deletes the copies that Android's picker has left. While another photo is processed they stay,
 * because it may need one.
 */
async function receivePhoto(answer: Promise<ImagePickerResponse>, quality: number) {
  pendingPhotos++
  try {
    return await toPhoto(await answer, quality)
  } finally {
    pendingPhotos--
    if (!pendingPhotos && device.platform === 'android') deletePickerCopies()
  }
}

/** Android's picker makes two copies of a photo from the library, and reports only one. */
function deletePickerCopies() {
  try {
    for (const file of Paths.cache.list()) if (file.name.startsWith('rn_image_picker_lib_temp_')) file.delete()
  } catch (error) {
    captureExceptionToSentry(error)
  }
}

/** Scales a photo down for the lender and compresses it once. Returns undefined if the user has cancelled. */
async function toPhoto({ assets, errorCode, errorMessage }: ImagePickerResponse, quality: number) {
  if (errorCode) throw new Error(errorMessage ?? errorCode)
  const { uri: address, fileName: name } = assets?.[0] ?? {}
  if (!address) return undefined
  const original = new File(address)
  try {
    const { ImageManipulator, SaveFormat } = await loadModule(() => import('expo-image-manipulator'))
    const editor = ImageManipulator.manipulate(address)
    // A photo may be stored sideways. Only the rendered image is sure to be upright.
    const { width, height } = await editor.renderAsync()
    const image = await editor.resize(limitPhotoSize({ width, height })).renderAsync()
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
    discard: () => copy.delete(),
  }
}
