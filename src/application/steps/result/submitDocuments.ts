import { documentSubmission } from '@/application/idvSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { convert2UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { store } from '@/core/store'
import { listSupportingFiles, type SupportingDocuments } from '@/shared/uploads/supportingDocuments'

/**
 * Starts to submit the applicant's documents for the application with this reference number. Submits nothing while an
 * earlier submission of documents is running. If the submission fails, an alert appears later.
 */
export function submitDocuments(referenceNumber: string, docs: SupportingDocuments['docs']) {
  void handleEventLogger(FIREBASE_EVENT.button.swa.TUDone)
  const doc = listSupportingFiles(docs).map(convert2UploadDocumentModel)
  store.dispatch(documentSubmission({ referenceNumber, idvDocSubmission: true, doc }))
}
