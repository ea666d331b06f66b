import { toBase64 } from './base64'
import { element } from './page'
import type * as onPhone from './pickedFiles'
import { fitPhoto } from './photoSize'
import { phone } from './pretendedPhone'
import { fetchCode } from './sharedCode'

export type { PickedFile } from './pickedFiles'

export const takePhoto: typeof onPhone.takePhoto = ({ quality, isSelfie }) =>
  handOver(async () => {
    const { photographOnScreen } = await fetchCode(() => import('./pretended/cameras'))
    return photographOnScreen(quality, isSelfie)
  })

export const pickPhoto: typeof onPhone.pickPhoto = ({ quality }) =>
  handOver(async () => {
    const file = await chooseFile('image/*')
    return file && compress(file, quality)
  })

export const pickFile: typeof onPhone.pickFile = types => handOver(() => chooseFile(types.join()))

async function handOver(onScreen: () => Promise<File | null>): Promise<onPhone.PickedFile | undefined> {
  const file = await phone.ask('file', onScreen)
  if (file instanceof Error) throw file
  return file
    ? { name: file.name, type: file.type, size: file.size, read: () => toBase64(file), drop: () => {} }
    : undefined
}

/** The browser's own dialog. */
const chooseFile = (accept: string) =>
  new Promise<File | null>(resolve => {
    const input = element('input', {})
    Object.assign(input, { type: 'file', accept })
    input.addEventListener('change', () => resolve(input.files?.[0] ?? null))
    input.addEventListener('cancel', () => resolve(null))
    input.click()
  })

/** What the browser can't draw stays as it is. */
async function compress(file: File, quality: number) {
  const picture = await createImageBitmap(file).catch(() => undefined)
  if (!picture) return file
  const { width, height } = fitPhoto(picture)
  const canvas = Object.assign(element('canvas', {}), { width, height })
  canvas.getContext('2d')!.drawImage(picture, 0, 0, width, height)
  const photo = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality))
  return photo ? new File([photo], file.name, { type: photo.type }) : file
}
