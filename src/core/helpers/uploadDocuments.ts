import type { FileEntry } from '@/core/gateway/uploads'
import { removeLineBreaks } from '@/platform/base64'
import type { CapturedPicture } from '@/platform/identityCapture'

/** A file to upload. `content` and `obj.base` hold the same base64 text. */
export type UploadDocumentModel = {
  content: string
  name: string
  /** `type` is the file extension. Only camera captures have it with a leading dot. */
  obj: { base: string; type: string; display: ''; path: '' }
}

const JPEG = 'data:image/jpeg;base64,'

const toModel = (name: string, content: string, type: string): UploadDocumentModel => ({
  content,
  name,
  obj: { base: content, type, display: '', path: '' },
})

/** Returns the file extension. Returns the whole name if it has no dot. */
const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase()

/** Converts a file to a document for a form. `content` is base64 text. */
export const toUploadDocumentModel = ({ fileName, content }: { fileName: string; content: string }) =>
  toModel(fileName, content, extensionOf(fileName))

/** Converts a file to a document for a form. `content` is base64 text. The file's name is in `name` or `fileName`. */
export const convert2UploadDocumentModel = (file: { content: string; name?: string; fileName?: string }) =>
  toUploadDocumentModel({ fileName: file.name || file.fileName || '', content: file.content })

const captureToModel = ({ base64Str, fileName }: CapturedPicture) =>
  toModel(fileName, removeLineBreaks(base64Str), fileName.slice(Math.max(fileName.lastIndexOf('.'), 0)))

/**
 * Converts a photo of an identity card for its upload. Returns the file as `document`, and the data that the gateway
 * needs about it as `request`.
 */
export const dslEcoUploadModel2UploadDocumentModel = (
  capture: CapturedPicture,
  ecoTrxId?: string,
  ocrToken?: string,
) => ({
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

/**
 * Converts a selfie for its upload. Returns the file as `document`, and the data that the gateway needs about it as
 * `request`.
 */
export const senseTimeEcoUploadModel2UploadDocumentModel = (
  capture: CapturedPicture,
  ecoTrxId?: string,
  ecoAuthToken?: string,
) => ({
  request: { fileName: capture.fileName, type: capture.type, sdkVersion: capture.sdkVersion, ecoTrxId, ecoAuthToken },
  document: captureToModel(capture),
})

const mimeTypeOf = (extension: string) => (extension === 'pdf' ? 'application/pdf' : `image/${extension}`)

/** Converts documents to the files that the upload functions take. Despite its name, it returns no array buffer. */
export const toArrayBuffer = (documents?: UploadDocumentModel[]): FileEntry[] | undefined =>
  documents?.map(({ content, name, obj }) => ({ content, name, type: mimeTypeOf(obj.type.replace('.', '')) }))

/** On phones a blob can only be read with a FileReader. */
const readBlob = (blob: Blob, kind: 'readAsDataURL' | 'readAsText') =>
  new Promise<string | null>(resolve => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => resolve(null)
    reader[kind](blob)
  })

/** Returns a blob as a data URL with base64 text. Null if it can't be read. */
export const blobToBase64 = (blob: Blob) => readBlob(blob, 'readAsDataURL')
/** Returns the text in a blob. Null if it can't be read. */
export const blobToText = (blob: Blob) => readBlob(blob, 'readAsText')

/**
 * Returns the prop `source` for an image. `image` is a data URL, or a JPEG as base64 text or a list of bytes. Other
 * URLs don't work. Returns null for an empty text or another type.
 */
export function getImageSource(image: unknown) {
  if (!image) return null
  if (typeof image === 'string') return { uri: image.startsWith('data:') ? image : JPEG + image }
  if (!Array.isArray(image) && !(image instanceof Uint8Array)) return null
  return { uri: JPEG + btoa(Array.from(image, (byte: number) => String.fromCharCode(byte)).join('')) }
}
