import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from '@/core/gateway/answers'
import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'

export type RequiredDocument = {
  id: string | number
  contentEn?: string
  contentCn?: string
  /** The names of the files that are uploaded for the document begin with this. */
  fileName: string
}

export type SubmissionLinkInfo = {
  submissionNo: string
  /** `splitPhoneNumber` explains its formats. */
  mobile: string
  requiredDocs: RequiredDocument[]
}

type DocumentState = SubmissionLinkInfo & {
  /** The documents of the last upload, whether it succeeded or not. */
  uploadedDocs: RequiredDocument[]
}

const documentState: DocumentState = { submissionNo: '', mobile: '', requiredDocs: [], uploadedDocs: [] }

type Callbacks = {
  successCallback?: () => void
  /** Called after any failure. `code` is the lender's code, or -1 if there is none. */
  failCallback?: (code: number, answer: Failure) => void
}

export const documentSlice = createSlice({
  name: 'document',
  initialState: documentState,
  reducers: {
    /**
     * Checks a document link with the lender, and stores what the lender wants. `submitTime` is the present time in ISO
     * format.
     */
    verifyLinkRequest(state, { payload }: PayloadAction<{ submissionNo: string; submitTime: string } & Callbacks>) {
      state.submissionNo = payload.submissionNo
    },
    verifyLinkRequestSuccess(state, { payload }: PayloadAction<SubmissionLinkInfo>) {
      state.submissionNo = payload.submissionNo
      state.requiredDocs = payload.requiredDocs
      state.mobile = payload.mobile
    },
    verifyLinkRequestFailure() {},
    /** Uploads the documents that a link has asked for. */
    uploadDocumentRequest(
      state,
      {
        payload,
      }: PayloadAction<
        {
          /** Proves that the phone number was verified. */
          jwtToken: string
          submissionNo: string
          documents: UploadDocumentModel[]
          /** The documents for which files are sent. */
          uploadDocs: RequiredDocument[]
        } & Callbacks
      >,
    ) {
      state.uploadedDocs = payload.uploadDocs
    },
    uploadDocumentRequestSuccess() {},
    uploadDocumentRequestFailure() {},
  },
  selectors: {
    selectDocumentState: state => state,
    submissionNoSelector: state => state.submissionNo,
    mobileSelector: state => state.mobile,
    requiredDocsSelector: state => state.requiredDocs,
    uploadedDocsSelector: state => state.uploadedDocs,
  },
})

export const {
  verifyLinkRequest,
  verifyLinkRequestSuccess,
  verifyLinkRequestFailure,
  uploadDocumentRequest,
  uploadDocumentRequestSuccess,
  uploadDocumentRequestFailure,
} = documentSlice.actions

export const { selectDocumentState, submissionNoSelector, mobileSelector, requiredDocsSelector, uploadedDocsSelector } =
  documentSlice.selectors
