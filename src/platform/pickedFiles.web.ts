import { blobToBase64 } from './base64'
import { createHtmlElement } from './htmlDocument'
import type * as onPhone from './pickedFiles'
import { limitPhotoSize } from './photoSize'
import { phone } from './simulatedPhone'
import { loadModule } from './sharedCode'

export type { PickedFile } from './pickedFiles'

/**
 * Opens the simulated camera, and returns the photo as a `PickedFile`. Returns undefined if the user cancels. Tests can
 * prepare the photo with `phone.answer('file', …)`, and then no camera opens.
 */
export const takePhoto: typeof onPhone.takePhoto = ({ quality, isSelfie }) =>
  askForFile(async () => {
    const { openCamera } = await loadModule(() => import('./simulated/cameras'))
    return openCamera(quality, isSelfie)
  })

/**
 * Lets the user choose a photo in the browser's file dialog, and returns it as a `PickedFile`, scaled down for the
 * lender. Returns undefined if the user cancels.
 */
export const pickPhoto: typeof onPhone.pickPhoto = ({ quality }) =>
  askForFile(async () => {
    const file = await chooseFile('image/*')
    return file && compress(file, quality)
  })

/**
 * Lets the user choose a file in the browser's file dialog, and returns it as a `PickedFile`. Returns undefined if the
 * user cancels.
 */
export const pickFile: typeof onPhone.pickFile = types => askForFile(() => chooseFile(types.join()))

async function askForFile(askUser: () => Promise<File | null>): Promise<onPhone.PickedFile | undefined> {
  const file = await phone.ask('file', askUser)
  if (file instanceof Error) throw file
  return file
    ? { name: file.name, type: file.type, size: file.size, read: () => blobToBase64(file), discard: () => {} }
    : undefined
}

/** Opens the browser's file dialog. Returns null if the user cancels. */
const chooseFile = (accept: string) =>
  new Promise<File | null>(resolve => {
    const input = createHtmlElement('input', {})
    Object.assign(input, { type: 'file', accept })
    input.addEventListener('change', () => resolve(input.files?.[0] ?? null))
    input.addEventListener('cancel', () => resolve(null))
    input.click()
  })

/** Scales a photo down and compresses it. Returns the file unchanged if the browser can't draw it. */
async function compress(file: File, quality: number) {
  const picture = await createImageBitmap(file).catch(() => undefined)
  if (!picture) return file
  const { width, height } = limitPhotoSize(picture)
  const canvas = Object.assign(createHtmlElement('canvas', {}), { width, height })
  canvas.getContext('2d')!.drawImage(picture, 0, 0, width, height)
  const photo = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality))
  return photo ? new File([photo], file.name, { type: photo.type }) : file
}
