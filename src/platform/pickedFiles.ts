import { File } from 'expo-file-system'
import type { ImagePickerResult } from 'expo-image-picker'
import { fetchCode } from './sharedCode'

/** What a customer handed over. */
export type PickedFile = {
  name: string
  /** Its media type; empty when the phone doesn't know it. */
  type: string
  /** In bytes. */
  size: number
  /** The content as base64 text. */
  read(): Promise<string>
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
  const { CameraType, launchCameraAsync, UIImagePickerPresentationStyle } = await imagePicker()
  return toPhoto(
    await launchCameraAsync({
      quality,
      cameraType: isSelfie ? CameraType.front : CameraType.back,
      presentationStyle: UIImagePickerPresentationStyle.FULL_SCREEN,
    }),
  )
}

export async function pickPhoto({ quality }: PhotoRequest) {
  const { launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode } = await imagePicker()
  return toPhoto(
    await launchImageLibraryAsync({
      quality,
      // An iPhone's own photos are of a type that nobody else reads.
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }),
  )
}

/** `types` are media types, such as "application/pdf" or "image/*". */
export async function pickFile(types: string[]): Promise<PickedFile | undefined> {
  const { getDocumentAsync } = await fetchCode(() => import('expo-document-picker'))
  const { assets } = await getDocumentAsync({ type: types })
  const [file] = assets ?? []
  return file && toPickedFile(new File(file.uri), file.name, file.mimeType)
}

const imagePicker = () => fetchCode(() => import('expo-image-picker'))

/** Android tells size and type of the photo as it was before its compression, so both are read from the result. */
function toPhoto({ assets }: ImagePickerResult): PickedFile | undefined {
  const [photo] = assets ?? []
  return photo && toPickedFile(new File(photo.uri), photo.fileName)
}

function toPickedFile(copy: File, name = copy.name as string | null, type = copy.type): PickedFile {
  let content: Promise<string> | undefined
  return { name: name ?? copy.name, type, size: copy.size, read: () => (content ??= takeContent(copy)) }
}

/** The phone made a copy for the app. Nobody's papers stay lying about. */
async function takeContent(copy: File) {
  const content = await copy.base64()
  copy.delete()
  return content
}
