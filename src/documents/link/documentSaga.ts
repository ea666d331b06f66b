import { put } from 'typed-redux-saga'
import { callGateway } from '@/core/callGateway'
import { commit } from '@/core/commit'
import type { Failure } from '@/core/gateway/answers'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { openContactFromAlert } from '@/shared/flow/openContactFromAlert'
import { DocumentService } from './documentService'
import {
  uploadDocumentRequest,
  uploadDocumentRequestFailure,
  uploadDocumentRequestSuccess,
  verifyLinkRequest,
  verifyLinkRequestFailure,
  verifyLinkRequestSuccess,
} from './documentSlice'

/** Runs the sagas of document links: one checks a link, the other uploads the documents. */
export function* rootDocumentSaga() {
  yield* onEvery(verifyLinkRequest, apiVerifyLink)
  yield* onLeading(uploadDocumentRequest, apiUploadDocument)
}

/**
 * Checks a document link with the lender, and stores which documents the lender wants and the phone number to verify.
 * Then calls the action's `successCallback`. After any failure, calls `failCallback(code, answer)` instead. This
 * callback must show an alert, unless `answer.isShown` is true: then the HTTP client has shown one.
 */
export function* apiVerifyLink({ payload }: ReturnType<typeof verifyLinkRequest>) {
  const { submissionNo, submitTime, successCallback, failCallback } = payload
  const answer = yield* callGateway(() => DocumentService.verifyLink(submissionNo, submitTime))
  if (answer.outcome !== 'good') {
    yield* put(verifyLinkRequestFailure())
    return failCallback?.(codeOf(answer), answer)
  }
  yield* put(verifyLinkRequestSuccess(answer.data))
  successCallback?.()
}

/**
 * Uploads the documents that a link has asked for. Then calls the action's `successCallback`. After any failure, calls
 * `failCallback(code, answer)` instead. This callback must show an alert, unless `answer.isShown` is true: then the
 * customer has already seen one.
 */
export function* apiUploadDocument({ payload }: ReturnType<typeof uploadDocumentRequest>) {
  const { jwtToken, submissionNo, documents, successCallback, failCallback } = payload
  const answer = yield* commit(() => DocumentService.uploadDocument(jwtToken, submissionNo, documents), {
    checkOutcome: openContactFromAlert,
  })
  if (answer.outcome !== 'good') {
    yield* put(uploadDocumentRequestFailure())
    return failCallback?.(codeOf(answer), answer)
  }
  yield* put(uploadDocumentRequestSuccess())
  successCallback?.()
}

const NO_ANSWER = -1

const codeOf = ({ code }: Failure) => Number(code ?? NO_ANSWER)
