import { documentSubmission } from '@/application/idv/idvSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { convert2UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { navigate } from '@/core/navigation'
import type { DocumentKind, UploadedDocument } from '@/core/records/documents'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n, type TextKey } from '@/i18n/translator'

export const DOCUMENTS = [
  { docType: 'identificationDocument', title: 'documentSubmission:id_document' },
  { docType: 'addressProof', title: 'documentSubmission:address_proof' },
  { docType: 'workProof', title: 'documentSubmission:work_proof' },
  { docType: 'otherDocument', title: 'documentSubmission:other_doc' },
] as const satisfies { docType: DocumentKind; title: TextKey }[]

export type Documents = { docs?: { [kind in DocumentKind]?: UploadedDocument[] } }

export const listFiles = (docs: Documents['docs'] = {}) => DOCUMENTS.flatMap(({ docType }) => docs[docType] ?? [])

export function submitDocuments(referenceNumber: string, docs: Documents['docs']) {
  void handleEventLogger(FIREBASE_EVENT.button.swa.TUDone)
  const doc = listFiles(docs).map(convert2UploadDocumentModel)
  store.dispatch(documentSubmission({ referenceNumber, idvDocSubmission: true, doc }))
}

export const tellMissing = () =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('documentSubmission:error_missing_docs_title'),
    message: i18n.t('documentSubmission:error_upload_empty'),
    primaryBtnTitle: i18n.t('documentSubmission:error_missing_docs_button'),
  })
