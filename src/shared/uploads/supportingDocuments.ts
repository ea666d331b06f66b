import type { DocumentKind, UploadedDocument } from '@/core/records/documents'
import { useTexts, type TextKey } from '@/i18n/translator'
import { showAlert } from '@/core/alerts'

/** What an application may be supported with, in the order in which it is asked for and sent. */
export const DOCUMENTS = [
  { docType: 'identificationDocument', title: 'documentSubmission:id_document' },
  { docType: 'addressProof', title: 'documentSubmission:address_proof' },
  { docType: 'workProof', title: 'documentSubmission:work_proof' },
  { docType: 'otherDocument', title: 'documentSubmission:other_doc' },
] as const satisfies { docType: DocumentKind; title: TextKey }[]

export type Documents = { docs?: { [kind in DocumentKind]?: UploadedDocument[] } }

export const listFiles = (docs: Documents['docs'] = {}) => DOCUMENTS.flatMap(({ docType }) => docs[docType] ?? [])

/** As many files as the lender takes at a time. */
export const MAX_FILES = 10

export const tellMissing = () =>
  showAlert({
    header: 'documentSubmission:error_missing_docs_title',
    message: 'documentSubmission:error_upload_empty',
    primaryBtnTitle: 'documentSubmission:error_missing_docs_button',
  })

/** How large, how many and of what kind the files may be. */
export function useRemarks() {
  const t = useTexts('documentSubmission')
  return [t('remarks'), `1. ${t('remarks_1')}`, `2. ${t('remarks_2')}`, `3. ${t('remarks_3')}`].join('\n')
}
