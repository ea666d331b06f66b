import { documentSubmission } from '@/application/idvSlice'
import { FIREBASE_EVENT, handleEventLogger } from '@/core/analyticsEvents'
import { convert2UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { store } from '@/core/store'
import { listFiles, type Documents } from '@/shared/uploads/supportingDocuments'

/** Submits the uploaded documents for the application with this reference number. */
export function submitDocuments(referenceNumber: string, docs: Documents['docs']) {
  void handleEventLogger(FIREBASE_EVENT.button.swa.TUDone)
  const doc = listFiles(docs).map(convert2UploadDocumentModel)
  store.dispatch(documentSubmission({ referenceNumber, idvDocSubmission: true, doc }))
}
