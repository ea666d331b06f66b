import { call, put, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { getAvailablePromoCodeSuccess, promoCodeSelector } from '@/application/idvSlice'
import type { ResumeApplicationRecord } from '@/application/saving/fromLender'
import { SavingService } from '@/application/saving/savingService'
import { callGateway, showFailure } from '@/core/callGateway'
import type { Answer, Failure } from '@/core/gateway/answers'
import { proofSelector } from '@/core/otpSlice'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { CHECK_RESUME_APP_PROGRESS_SAGA, UPDATED_RESUME_APP_STATUS_SAGA } from '@/core/tables/resume'
import { onEvery, onLatest } from '@/core/sagaWatchers'
import { ResumeApplicationService, type ProgressReport, type StatusChange } from './resumeApplicationService'
import {
  getResumeApplicationData,
  getResumeApplicationDataFailure,
  getResumeApplicationDataSuccess,
  getResumeExpiryDays,
  updateIsResumeAppEnabled,
  updateResumeExpiryDays,
} from './resumeApplicationSlice'

/** An action whose sender waits for the answer. */
type Request<Type, Payload, Data> = {
  type: Type
  payload: Payload
  /** Home asks by itself: no overlay, and no word of a failure. */
  silent?: boolean
  resolve: (answer: Answer<Data>) => void
}
type StatusRequest = Request<typeof UPDATED_RESUME_APP_STATUS_SAGA, StatusChange, unknown>
type ProgressRequest = Request<typeof CHECK_RESUME_APP_PROGRESS_SAGA, { formId: string; token: string }, ProgressReport>

export function* resumeApplicationSaga() {
  yield* onLatest(getResumeApplicationData, resumeApplicationDataAction)
  yield* onLatest<StatusRequest>(UPDATED_RESUME_APP_STATUS_SAGA, updatedResumeApplicationStatusAction)
  yield* onLatest<ProgressRequest>(CHECK_RESUME_APP_PROGRESS_SAGA, checkResumeApplicationProgressAction)
  yield* onEvery(getResumeExpiryDays, getResumeExpiryDaysAction)
}

/** Tells the lender what the applicant has decided. */
export const resumeApplicationStatus = (payload: StatusChange) =>
  new Promise<Answer<unknown>>(resolve => {
    store.dispatch({ type: UPDATED_RESUME_APP_STATUS_SAGA, payload, resolve } satisfies StatusRequest)
  })

/** Whether an application can still be resumed. */
export const checkResumeApplicatonProgress = (payload: ProgressRequest['payload'], silent = false) =>
  new Promise<Answer<ProgressReport>>(resolve => {
    store.dispatch({ type: CHECK_RESUME_APP_PROGRESS_SAGA, payload, silent, resolve } satisfies ProgressRequest)
  })

function* resumeApplicationDataAction({ payload }: ReturnType<typeof getResumeApplicationData>) {
  const { body, silent, resumeSuccessCallback, resumeFailureCallback } = payload
  // An overlay that stays, because the page of the one-time password is about to take away the plain one.
  const find = () => withOverlay(() => ResumeApplicationService.getResumeApplicationInfo(body, silent))
  const answer = yield* callGateway(find, { overlay: false })
  if (answer.outcome === 'good' && answer.data) {
    yield* call(keepPromoCode, answer.data)
    yield* put(getResumeApplicationDataSuccess(answer.data))
    return resumeSuccessCallback?.({ data: answer.data })
  }
  yield* put(getResumeApplicationDataFailure())
  if (answer.outcome === 'good') return resumeFailureCallback?.('none')
  if (answer.outcome === 'refused' && !answer.isShown) return resumeFailureCallback?.('refused')
  if (!silent) showFailure(answer)
  resumeFailureCallback?.('failed')
}

/**
 * A promotion code comes back only while there are such codes. Whoever has asked the lender before may have got no answer.
 * Without one the applicant goes on all the same, and soon.
 */
function* keepPromoCode({ promoCode }: ResumeApplicationRecord) {
  if (!promoCode || (yield* select(promoCodeSelector))) return
  const answer = yield* callGateway(() => SavingService.getAvailablePromoCode({ silent: true, timeoutInMs: 10_000 }))
  if (answer.outcome === 'good') yield* put(getAvailablePromoCodeSuccess(!!answer.data.resultStatus))
}

/** What the sender gets when a newer request has taken the place of this one. */
const NO_ANSWER: Failure = { outcome: 'lost', isShown: true }

function* answer<Data>(
  { silent, resolve }: Pick<Request<string, unknown, Data>, 'silent' | 'resolve'>,
  send: () => Promise<Answer<Data>>,
) {
  let answer: Answer<Data> = NO_ANSWER
  try {
    answer = yield* callGateway(send, { overlay: !silent })
  } finally {
    resolve(answer)
  }
}

function* updatedResumeApplicationStatusAction(request: StatusRequest) {
  // Somebody else may be logged in on this phone.
  const accountToken = (yield* select(isAccountHolderSelector)) ? yield* select(jwtSelector) : undefined
  const token = yield* select(proofSelector, request.payload.mobileNo ?? '')
  const body = { countryCode: '852', ...request.payload, ...(accountToken === undefined && { token }) }
  yield* answer(request, () => ResumeApplicationService.updatedResumeApplicationStatus(body, accountToken))
}

function* checkResumeApplicationProgressAction(request: ProgressRequest) {
  yield* answer(request, () => ResumeApplicationService.checkResumeApplicationProgress(request.payload, request.silent))
}

/** Whether an unfinished application can be resumed, and for how long. Without an answer it can't. */
export function* getResumeExpiryDaysAction() {
  const answer = yield* callGateway(ResumeApplicationService.getResumeExpiryDays, { overlay: false })
  const rows = answer.outcome === 'good' ? answer.data : []
  const valueOf = (name: string) => rows.find(({ key }) => key === name)?.val1 ?? ''
  yield* put(updateResumeExpiryDays(parseInt(valueOf('RESUME_APP_EXPIRE_DURATION_IN_DAY'), 10) || 0))
  yield* put(updateIsResumeAppEnabled(valueOf('ENABLE_RESUME_APP_FLOW').toLowerCase() === 'true'))
}
