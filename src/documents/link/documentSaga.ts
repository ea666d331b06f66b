import type { Action } from '@reduxjs/toolkit'
import { call, put } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import type { CodeResponse } from '@/core/gateway/types'
import { onEvery } from '@/core/workflow'
import { DocumentService } from './documentService'
import {
  ResultCode,
  uploadDocumentRequest,
  uploadDocumentRequestFailure,
  uploadDocumentRequestSuccess,
  verifyLinkRequest,
  verifyLinkRequestFailure,
  verifyLinkRequestSuccess,
  type Callbacks,
} from './documentSlice'

export function* rootDocumentSaga() {
  yield* onEvery(verifyLinkRequest, apiVerifyLink)
  yield* onEvery(uploadDocumentRequest, apiUploadDocument)
}

export function* apiVerifyLink({ payload }: ReturnType<typeof verifyLinkRequest>) {
  yield* settle(
    () => DocumentService.verifyLink(payload.submissionNo, payload.submitTime),
    ({ data }) => data && verifyLinkRequestSuccess(data),
    verifyLinkRequestFailure(),
    payload,
  )
}

export function* apiUploadDocument({ payload }: ReturnType<typeof uploadDocumentRequest>) {
  yield* settle(
    () => DocumentService.uploadDocument(payload.jwtToken, payload.submissionNo, payload.documents),
    () => uploadDocumentRequestSuccess(),
    uploadDocumentRequestFailure(),
    payload,
  )
}

const NO_ANSWER: CodeResponse<never> = { code: -1 }

/** Whoever waits for the answer finds the store changed already. */
function* settle<Data>(
  request: () => Promise<CodeResponse<Data>>,
  toSuccess: (answer: CodeResponse<Data>) => Action | undefined,
  failure: Action,
  { successCallback, failCallback }: Callbacks,
) {
  yield* put(changeLoading(true))
  try {
    // The client has told of a call that failed.
    const answer = yield* call(() => request().catch(() => NO_ANSWER))
    const success = answer.code === ResultCode.SUCCESS ? toSuccess(answer) : undefined
    yield* put(success ?? failure)
    if (success) successCallback?.()
    else failCallback?.(answer.code)
  } finally {
    yield* put(changeLoading(false))
  }
}
