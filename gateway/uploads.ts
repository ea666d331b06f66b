import multipart from '@fastify/multipart'
import { type Static, Type } from '@sinclair/typebox'
import { createHash } from 'node:crypto'
import type { Gateway } from './apiFormat'

const UploadedFile = Type.Object({
  fileName: Type.String({ minLength: 1 }),
  contentType: Type.String(),
  size: Type.Integer(),
  sha256: Type.String(),
  bytes: Type.Unsafe<Buffer>(Type.Uint8Array()),
})
export type UploadedFile = Static<typeof UploadedFile>

/** Schema of one or more files with the same field name, in the order in which they were sent. */
export const files = Type.Array(UploadedFile, { minItems: 1 })

export const PROTECTED_FILE_ERROR = 'File is password protected.'
/** Returns true if a file is an encrypted PDF, even one that opens without a password. */
export const isEncryptedPdf = ({ bytes }: UploadedFile) =>
  bytes.subarray(0, 5).toString('latin1') === '%PDF-' && bytes.includes('/Encrypt')

/** A part of a multipart body, as the log of requests stores it. Files are stored without their content. */
export type MultipartPart = { name: string; contentType: string } & (
  { value: unknown } | Pick<UploadedFile, 'fileName' | 'size' | 'sha256'>
)

/**
 * Makes multipart bodies available as `request.body`, an object with one field for each part name. JSON parts are
 * parsed. Files are always lists of `UploadedFile`. A text that is sent twice becomes a list of two texts.
 */
export function parseMultipartBodies(gateway: Gateway) {
  gateway.register(multipart, { limits: { fileSize: 16 * 1024 * 1024, fieldSize: 16 * 1024 * 1024 } })

  gateway.addHook('preValidation', async request => {
    if (!request.isMultipart()) return
    const body: Record<string, unknown> = {}
    const parts: MultipartPart[] = []
    for await (const part of request.parts()) {
      const { fieldname: name, mimetype: contentType } = part
      if (part.type === 'field') {
        body[name] = name in body ? [body[name], part.value] : part.value
        parts.push({ name, contentType, value: part.value })
      } else {
        const bytes = await part.toBuffer()
        const file = {
          fileName: part.filename,
          size: bytes.length,
          sha256: createHash('sha256').update(bytes).digest('hex'),
        }
        const others = body[name]
        body[name] = [...(Array.isArray(others) ? others : []), { ...file, contentType, bytes }]
        parts.push({ name, contentType, ...file })
      }
    }
    request.body = body
    request.call.parts = parts
  })
}
