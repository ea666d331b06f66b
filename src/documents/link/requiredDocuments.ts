import { toLocalNumber } from '@/core/helpers/formats'
import type { UploadedDocument } from '@/core/records/documents'
import { useLanguage } from '@/i18n/translator'
import { getDocumentFieldName } from '@/shared/uploads/uploadedDocuments'
import type { RequiredDocument } from './documentSlice'

/** The picked files, by the form field of their document. */
export type PickedFiles = { docs?: Record<string, UploadedDocument[]> }

/** Returns all picked files in one list. */
export const listPickedFiles = ({ docs = {} }: PickedFiles) => Object.values(docs).flat()

/** Returns the required documents for which the customer has picked at least one file. */
export const findDocumentsWithFiles = (required: RequiredDocument[], { docs = {} }: PickedFiles) =>
  required.filter(({ fileName }) => docs[getDocumentFieldName(fileName).replace('docs.', '')]?.length)

/**
 * Returns a function that returns the title of a required document: `titleOf(document)`. The title is in the current
 * language or, if the lender has none, in the other one. Without any title, returns the document's `fileName`.
 */
export function useGetDocumentTitle() {
  const language = useLanguage()
  return ({ contentCn, contentEn, fileName }: RequiredDocument) =>
    (language === 'tc' ? contentCn || contentEn : contentEn || contentCn) || fileName
}

const LOCAL_LENGTH = 8

/**
 * Splits a phone number from the lender into `countryCode` and `mobileNo`. "86-13800000001" has the country code before
 * the hyphen. Without a hyphen it is a Hong Kong number, with or without the code: "85260000001", "60000001".
 */
export function splitPhoneNumber(mobile: string) {
  if (mobile.length <= LOCAL_LENGTH) return { countryCode: '852', mobileNo: mobile }
  if (!mobile.includes('-')) return { countryCode: '852', mobileNo: toLocalNumber(mobile, '852') }
  const [countryCode = '', mobileNo = ''] = mobile.split('-')
  return { countryCode, mobileNo }
}
