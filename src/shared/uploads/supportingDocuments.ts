import type { DocumentKind, UploadedDocument } from '@/core/records/documents'
import { useTexts, type TextKey } from '@/i18n/translator'
import { showAlert } from '@/core/alerts'

/** The kinds of documents that support an application, in the order in which the app asks for them and sends them. */
export const SUPPORTING_DOCUMENTS = [
  { docType: 'identificationDocument', title: 'documentSubmission:id_document' },
  { docType: 'addressProof', title: 'documentSubmission:address_proof' },
  { docType: 'workProof', title: 'documentSubmission:work_proof' },
  { docType: 'otherDocument', title: 'documentSubmission:other_doc' },
] as const satisfies { docType: DocumentKind; title: TextKey }[]

export type SupportingDocuments = { docs?: { [kind in DocumentKind]?: UploadedDocument[] } }

/** Returns the picked files of all kinds of documents in one list. */
export const listSupportingFiles = (docs: SupportingDocuments['docs'] = {}) =>
  SUPPORTING_DOCUMENTS.flatMap(({ docType }) => docs[docType] ?? [])

/** The number of files that the lender accepts in one submission. */
export const MAX_FILES = 10

/** Shows an alert that no file was picked. */
export const showMissingFilesAlert = () =>
  showAlert({
    header: 'documentSubmission:error_missing_docs_title',
    message: 'documentSubmission:error_upload_empty',
    primaryBtnTitle: 'documentSubmission:error_missing_docs_button',
  })

/** Returns a text that explains to the customer which files they can send: size, number and formats. */
export function useFileRules() {
  const t = useTexts('documentSubmission')
  return [t('remarks'), `1. ${t('remarks_1')}`, `2. ${t('remarks_2')}`, `3. ${t('remarks_3')}`].join('\n')
}
