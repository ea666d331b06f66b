import type { FileEntry } from '@/core/gateway/uploads'
import { inOneLine } from '@/platform/base64'
import type { CaptureItem } from '@/platform/identityCapture'

/** A file on its way to the gateway. `content` and `obj.base` are the same base64 text. */
export type UploadDocumentModel = {
  content: string
  name: string
  /** `type` is the file's extension; only those of captures begin with the dot. */
  obj: { base: string; type: string; display: ''; path: '' }
}

const JPEG = 'data:image/jpeg;base64,'

const toModel = (name: string, content: string, type: string): UploadDocumentModel => ({
  content,
  name,
  obj: { base: content, type, display: '', path: '' },
})

/** A name without a dot is its own extension. */
const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase()

export const toUploadDocumentModel = ({ fileName, content }: { fileName: string; content: string }) =>
  toModel(fileName, content, extensionOf(fileName))

export const convert2UploadDocumentModel = (file: { content: string; name?: string; fileName?: string }) =>
  toUploadDocumentModel({ fileName: file.name || file.fileName || '', content: file.content })

const captureToModel = ({ base64Str, fileName }: CaptureItem) =>
  toModel(fileName, inOneLine(base64Str), fileName.slice(Math.max(fileName.lastIndexOf('.'), 0)))

/** The picture of an identity card, and what the gateway is told about it. */
export const dslEcoUploadModel2UploadDocumentModel = (capture: CaptureItem, ecoTrxId?: string, ocrToken?: string) => ({
  request: {
    fileName: capture.fileName,
    type: capture.type,
    hkidVersion: capture.hkidVersion,
    sdkVersion: capture.sdkVersion,
    ...(capture.custom ? { custom: capture.custom } : {}),
    ...(ecoTrxId && { ecoTrxId }),
    ...(ocrToken && { ocrToken }),
  },
  document: captureToModel(capture),
})

/** The same for a selfie. */
export const senseTimeEcoUploadModel2UploadDocumentModel = (
  capture: CaptureItem,
  ecoTrxId?: string,
  ecoAuthToken?: string,
) => ({
  request: { fileName: capture.fileName, type: capture.type, sdkVersion: capture.sdkVersion, ecoTrxId, ecoAuthToken },
  document: captureToModel(capture),
})

const mimeTypeOf = (extension: string) => (extension === 'pdf' ? 'application/pdf' : `image/${extension}`)

/** The files as the upload operations take them. */
export const toArrayBuffer = (documents?: UploadDocumentModel[]): FileEntry[] | undefined =>
  documents?.map(({ content, name, obj }) => ({ content, name, type: mimeTypeOf(obj.type.replace('.', '')) }))

/** On phones only a reader opens a blob. */
const readBlob = (blob: Blob, kind: 'readAsDataURL' | 'readAsText') =>
  new Promise<string | null>(resolve => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => resolve(null)
    reader[kind](blob)
  })

/** As a data address; null when it can't be read. */
export const blobToBase64 = (blob: Blob) => readBlob(blob, 'readAsDataURL')
export const blobToText = (blob: Blob) => readBlob(blob, 'readAsText')

/** What a picture is drawn from: base64 text, a data address or bytes. Null for anything else. */
export function getImageSource(image: unknown) {
  if (!image) return null
  if (typeof image === 'string') return { uri: image.startsWith('data:') ? image : JPEG + image }
  if (!Array.isArray(image) && !(image instanceof Uint8Array)) return null
  return { uri: JPEG + btoa(Array.from(image, (byte: number) => String.fromCharCode(byte)).join('')) }
}
