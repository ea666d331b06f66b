import { randomUUID } from 'expo-crypto'
import type { UploadedDocument } from '@/core/records/documents'
import { MAX_FILE_SIZE } from '@/core/tables/files'
import type { TextKey } from '@/i18n/translator'
import type { PickedFile } from '@/platform/pickedFiles'

const FORMATS = ['JPG', 'JPEG', 'PNG', 'PDF']

const formatOf = (type: string) => type.slice(type.lastIndexOf('/') + 1)

/** Returns the key of a text that says why the lender wouldn't accept a file. Undefined if the file is fine. */
export function getFileError({ size, type }: Pick<PickedFile, 'size' | 'type'>): TextKey | undefined {
  if (!size) return 'documentSubmission:error_file_empty'
  if (size > MAX_FILE_SIZE) return 'documentSubmission:error_file_size_limit'
  return FORMATS.includes(formatOf(type).toUpperCase()) ? undefined : 'documentSubmission:error_file_format'
}

/**
 * Returns the name of the form field for this kind of document. The lender's names of some kinds contain dots. They are
 * escaped, because a dot in a field name leads to a nested field.
 */
export const getDocumentFieldName = (docType: string) => `docs.${docType.replaceAll('.', '%2E')}`

type Kind = { docType: string; lowercase: boolean }

/**
 * Turns a picked file into the record that forms store. `docType` is the kind of document, and `others` are the files
 * of the same kind. The record has a file name such as "addressproof_2.pdf", with a number that `others` don't have.
 * With `lowercase`, the file name has `docType` in lower case.
 */
export function toUploadedDocument(
  { docType, lowercase }: Kind,
  { type, content }: { type: string; content: string },
  others: readonly UploadedDocument[],
): UploadedDocument {
  const numbers = others.map(({ fileName }) => Number(/_(\d+)\.[^.]*$/.exec(fileName)?.[1] ?? 0))
  const stem = lowercase ? docType.toLowerCase() : docType
  return {
    uuid: randomUUID(),
    docType: `docs.${docType}`,
    fileName: `${stem}_${Math.max(0, ...numbers) + 1}.${formatOf(type)}`,
    fileType: type,
    content,
  }
}
