import { localNumber } from '@/core/helpers/formats'
import type { UploadedDocument } from '@/core/records/documents'
import { useLanguage } from '@/i18n/translator'
import { docsField } from '@/shared/uploads/uploadedDocuments'
import type { RequiredDocument } from './documentSlice'

/** The picked files, by the field of the document that they are for. */
export type PickedFiles = { docs?: Record<string, UploadedDocument[]> }

export const listPicked = ({ docs = {} }: PickedFiles) => Object.values(docs).flat()

/** The documents that a file was picked for. Names don't tell: one may begin like another. */
export const findCovered = (required: RequiredDocument[], { docs = {} }: PickedFiles) =>
  required.filter(({ fileName }) => docs[docsField(fileName).replace('docs.', '')]?.length)

/** What a document is called in the reader's language, in the other, or among the lender's files. */
export function useTitles() {
  const language = useLanguage()
  return ({ contentCn, contentEn, fileName }: RequiredDocument) =>
    (language === 'tc' ? contentCn || contentEn : contentEn || contentCn) || fileName
}

const LOCAL_LENGTH = 8

/** The lender writes "60000001" or "86-13800000001". */
export function splitMobile(mobile: string) {
  if (mobile.length <= LOCAL_LENGTH) return { countryCode: '852', mobileNo: mobile }
  if (!mobile.includes('-')) return { countryCode: '852', mobileNo: localNumber(mobile, '852') }
  const [countryCode = '', mobileNo = ''] = mobile.split('-')
  return { countryCode, mobileNo }
}
