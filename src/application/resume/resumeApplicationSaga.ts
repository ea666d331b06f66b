import { call, put, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { getAvailablePromoCodeSuccess, promoCodeSelector } from '@/application/idvSlice'
import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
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
  /** For background checks of the home screen: no loading overlay, and no alert except that the phone is offline. */
  silent?: boolean
  resolve: (answer: Answer<Data>) => void
}
type StatusRequest = Request<typeof UPDATED_RESUME_APP_STATUS_SAGA, StatusChange, unknown>
type ProgressRequest = Request<typeof CHECK_RESUME_APP_PROGRESS_SAGA, { formId: string; token: string }, ProgressReport>

/**
 * Handles the actions that send requests about unfinished applications: whether they can be resumed, what they contain,
 * and whether the applicant resumes them.
 */
export function* resumeApplicationSaga() {
  yield* onLatest(getResumeApplicationData, resumeApplicationDataAction)
  yield* onLatest<StatusRequest>(UPDATED_RESUME_APP_STATUS_SAGA, updatedResumeApplicationStatusAction)
  yield* onLatest<ProgressRequest>(CHECK_RESUME_APP_PROGRESS_SAGA, checkResumeApplicationProgressAction)
  yield* onEvery(getResumeExpiryDays, getResumeExpiryDaysAction)
}

/**
 * Reports to the lender the new status of unfinished applications, such as resumed or rejected. Resolves to the answer,
 * even after a failure. If a newer call begins before the answer comes, resolves to the outcome `lost`.
 */
export const resumeApplicationStatus = (payload: StatusChange) =>
  new Promise<Answer<unknown>>(resolve => {
    store.dispatch({ type: UPDATED_RESUME_APP_STATUS_SAGA, payload, resolve } satisfies StatusRequest)
  })

/**
 * Asks the lender whether an unfinished application can still be resumed. Resolves to the answer, even after a failure.
 * If a newer call begins before the answer comes, resolves to the outcome `lost`. `silent` turns off the loading
 * overlay and all alerts, except the alert that the phone is offline.
 */
export const checkResumeApplicatonProgress = (payload: ProgressRequest['payload'], silent = false) =>
  new Promise<Answer<ProgressReport>>(resolve => {
    store.dispatch({ type: CHECK_RESUME_APP_PROGRESS_SAGA, payload, silent, resolve } satisfies ProgressRequest)
  })

/** Requests the applicant's unfinished application, and calls one callback. After a newer request, calls none. */
function* resumeApplicationDataAction({ payload }: ReturnType<typeof getResumeApplicationData>) {
  const { body, silent, resumeSuccessCallback, resumeFailureCallback } = payload
  // Shows the overlay until the request has ended, even if a newer one cancels this saga.
  const find = () => withOverlay(() => ResumeApplicationService.getResumeApplicationInfo(body, silent))
  const answer = yield* callGateway(find, { overlay: false })
  if (answer.outcome === 'good' && answer.data) {
    yield* call(loadPromotions, answer.data)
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
 * Asks the lender whether there are promotions, because only then the application's promotion code is restored. An
 * earlier request may have failed. If this one fails too, the application continues without the code.
 */
function* loadPromotions({ promoCode }: ResumeApplicationRecord) {
  if (!promoCode || (yield* select(promoCodeSelector))) return
  const answer = yield* callGateway(() => SavingService.getAvailablePromoCode({ silent: true, timeoutInMs: 10_000 }))
  if (answer.outcome === 'good') yield* put(getAvailablePromoCodeSuccess(!!answer.data.resultStatus))
}

/** The answer for a request that a newer one has cancelled. */
const NO_ANSWER: Failure = { outcome: 'lost', isShown: true }

function* answerRequest<Data>(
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
  // Another customer may be logged in on this phone.
  const accountToken = (yield* select(isApplicantLoggedInSelector)) ? yield* select(jwtSelector) : undefined
  const token = yield* select(proofSelector, request.payload.mobileNo ?? '')
  const body = { countryCode: '852', ...request.payload, ...(accountToken === undefined && { token }) }
  yield* answerRequest(request, () => ResumeApplicationService.updatedResumeApplicationStatus(body, accountToken))
}

function* checkResumeApplicationProgressAction(request: ProgressRequest) {
  yield* answerRequest(request, () =>
    ResumeApplicationService.checkResumeApplicationProgress(request.payload, request.silent),
  )
}

/**
 * Asks the lender whether unfinished applications can be resumed, and for how many days, and stores both. If the
 * request fails, the app acts as if they can't be resumed.
 */
export function* getResumeExpiryDaysAction() {
  const answer = yield* callGateway(ResumeApplicationService.getResumeExpiryDays, { overlay: false })
  const rows = answer.outcome === 'good' ? answer.data : []
  const valueOf = (name: string) => rows.find(({ key }) => key === name)?.val1 ?? ''
  yield* put(updateResumeExpiryDays(parseInt(valueOf('RESUME_APP_EXPIRE_DURATION_IN_DAY'), 10) || 0))
  yield* put(updateIsResumeAppEnabled(valueOf('ENABLE_RESUME_APP_FLOW').toLowerCase() === 'true'))
}
