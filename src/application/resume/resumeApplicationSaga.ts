import { isAxiosError } from 'axios'
import { call, cancelled, put, select } from 'typed-redux-saga'
import { isLoginSelector, jwtSelector } from '@/account/zolvaSlice'
import type { ResumeApplicationRecord } from '@/application/saving/fromLender'
import { changeLoading, changeLoading2 } from '@/core/appSlice'
import { otpVerifyTokenSelector } from '@/core/otpSlice'
import { store } from '@/core/store'
import {
  CHECK_RESUME_APP_PROGRESS_SAGA,
  RESUME_APPLICATION_PROGRESS,
  UPDATED_RESUME_APP_STATUS_SAGA,
} from '@/core/tables/resume'
import { onEvery, onLatest } from '@/core/workflow'
import { showErrorDialog } from '@/shared/flow/sessionDialogs'
import { ResumeApplicationService, type ResumeProgress, type StatusChange } from './resumeApplicationService'
import {
  getResumeApplicationData,
  getResumeApplicationDataFailure,
  getResumeApplicationDataSuccess,
  getResumeExpiryDays,
  updateIsResumeAppEnabled,
  updateResumeExpiryDays,
} from './resumeApplicationSlice'

/** Somebody waits for what becomes of it. */
type Request<Type, Payload, Result> = {
  type: Type
  payload: Payload
  /** The customer has not asked for it, and neither waits nor reads of a failure. */
  silent?: boolean
  resolve: (result: Result) => void
  reject: (reason: unknown) => void
}
type StatusRequest = Request<typeof UPDATED_RESUME_APP_STATUS_SAGA, StatusChange, boolean>
type ProgressRequest = Request<typeof CHECK_RESUME_APP_PROGRESS_SAGA, { formId: string; token: string }, ResumeProgress>

export function* resumeApplicationSaga() {
  yield* onLatest(getResumeApplicationData, resumeApplicationDataAction)
  yield* onLatest<StatusRequest>(UPDATED_RESUME_APP_STATUS_SAGA, updatedResumeApplicationStatusAction)
  yield* onLatest<ProgressRequest>(CHECK_RESUME_APP_PROGRESS_SAGA, checkResumeApplicationProgressAction)
  yield* onEvery(getResumeExpiryDays, getResumeExpiryDaysAction)
}

/** Tells the lender what the applicant has decided. False: the lender did not take it. */
export const resumeApplicationStatus = (payload: StatusChange) =>
  new Promise<boolean>((resolve, reject) => {
    const request: StatusRequest = { type: UPDATED_RESUME_APP_STATUS_SAGA, payload, resolve, reject }
    store.dispatch(request)
  })

/** Whether an application can still be resumed. */
export const checkResumeApplicatonProgress = (payload: ProgressRequest['payload'], silent = false) =>
  new Promise<ResumeProgress>((resolve, reject) => {
    const request: ProgressRequest = { type: CHECK_RESUME_APP_PROGRESS_SAGA, payload, silent, resolve, reject }
    store.dispatch(request)
  })

const isGood = ({ status }: { status: { status: unknown } }) => status.status === 200

function* resumeApplicationDataAction({ payload }: ReturnType<typeof getResumeApplicationData>) {
  const { body, resumeSuccessCallback, resumeFailureCallback } = payload
  let data: ResumeApplicationRecord | null = null
  let reason: 'refused' | 'failed' = 'refused'
  // The page that has just verified a code takes away its own overlay, and must not take away this.
  yield* put(changeLoading2(true))
  try {
    const reply = yield* call(ResumeApplicationService.getResumeApplicationInfo, body)
    if (isGood(reply)) data = reply.data
  } catch (error) {
    reason = 'failed'
    // To the client a web page is an answer like any other.
    if (!isAxiosError(error)) showErrorDialog({ serverError: true })
  } finally {
    yield* put(changeLoading2(false))
  }
  if (data) {
    yield* put(getResumeApplicationDataSuccess(data))
    resumeSuccessCallback?.({ data })
  } else {
    yield* put(getResumeApplicationDataFailure())
    resumeFailureCallback?.(reason)
  }
}

/** Keeps the overlay up while it asks, and answers whoever waits. */
function* answer<Result>({ silent, resolve, reject }: Request<string, unknown, Result>, ask: () => Promise<Result>) {
  if (!silent) yield* put(changeLoading(true))
  try {
    resolve(yield* call(ask))
  } catch (error) {
    reject(error)
  } finally {
    if (!silent) yield* put(changeLoading(false))
    if (yield* cancelled()) reject(new Error('A newer request has taken its place.'))
  }
}

function* updatedResumeApplicationStatusAction(request: StatusRequest) {
  const accountToken = (yield* select(isLoginSelector)) ? yield* select(jwtSelector) : undefined
  const token = yield* select(otpVerifyTokenSelector)
  const body = { countryCode: '852', ...request.payload, ...(accountToken === undefined && { token }) }
  yield* answer(request, async () => {
    const reply = await ResumeApplicationService.updatedResumeApplicationStatus(body, accountToken)
    return isGood(reply) && reply.data === true
  })
}

function* checkResumeApplicationProgressAction(request: ProgressRequest) {
  yield* answer(request, async () => {
    const reply = await ResumeApplicationService.checkResumeApplicationProgress(request.payload, request.silent)
    // A lender in trouble says nothing about the application.
    if (!isGood(reply)) throw new Error(`status ${reply.status.status}`)
    return reply.data?.progress ?? RESUME_APPLICATION_PROGRESS.RECORD_NOT_FOUND
  })
}

/** Whether an unfinished application can be resumed, and for how long. Without an answer it can't. */
export function* getResumeExpiryDaysAction() {
  let days = 0
  let isEnabled = false
  try {
    const { status, data: rows } = yield* call(ResumeApplicationService.getResumeExpiryDays)
    if (Number(status.status) === 200) {
      const valueOf = (name: string) => rows.find(({ key }) => key === name)?.val1
      days = parseInt(valueOf('RESUME_APP_EXPIRE_DURATION_IN_DAY') ?? '', 10) || 0
      isEnabled = valueOf('ENABLE_RESUME_APP_FLOW')?.toLowerCase() === 'true'
    }
  } catch {
    // The values above hold.
  }
  yield* put(updateResumeExpiryDays(days))
  yield* put(updateIsResumeAppEnabled(isEnabled))
}
