import { call, put, race, select, take } from 'typed-redux-saga'
import { createRetakeRequest } from '@/application/idv/createRetakeRequest'
import {
  applyRetakeIdvApplication,
  formResponseSelector,
  idvHkIdInfoSelector,
  resetIdvState,
  retakeIdvSecretSelector,
  updateIamSmartTrxId,
  updateIdvSessionId,
} from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { callGateway } from '@/core/callGateway'
import { replaceFormWithResult } from '@/core/navigation'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { store, type RootState } from '@/core/store'
import {
  IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA,
  IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA,
} from '@/core/tables/iamSmart'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/sagaWatchers'
import { IAMSmartService } from './iAMSmartService'
import {
  iAMSmartAppInstalledSelector,
  IAMSmartDisabledStatus,
  IAMSmartRetakeIdvFinished,
  getIAMSmartFormInfoFailure,
  getIAMSmartFormInfoSuccess,
  updateIAMSmartDisabledStatus,
} from './iAMSmartSlice'
import { clearRedirectState } from './redirectState'

type FormInfoRequest = {
  type: typeof IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA
  /** The parameters of the link by which iAM Smart returned. */
  payload: { code: string; businessID?: string }
  resolve: (record?: FormFillingRecord) => void
}

type TicketRequest = {
  type: typeof IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA
  resolve: (ticket?: string) => void
}

/**
 * Handles the actions of iAM Smart: requests the ticket to open its app, the shared personal data, and whether the
 * lender has disabled iAM Smart. Also submits a repeated identity check. Once the applicant has left the application
 * (`resetIdvState`), the app ignores a late link from iAM Smart.
 */
export function* iAMSmartSaga() {
  yield* onEvery<FormInfoRequest>(IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA, getIAMSmartFormInfoData)
  yield* onEvery<TicketRequest>(IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA, getIAMSmartTicketIdData)
  yield* onEvery(IAMSmartRetakeIdvFinished, iAMSmartRetakeIdvFinishedAction)
  yield* onEvery(IAMSmartDisabledStatus, getIAMSmartDisabledStatus)
  yield* onEvery(resetIdvState, function* () {
    yield* call(clearRedirectState)
  })
}

/**
 * Requests the ticket that the iAM Smart app needs when it is opened, and resolves to it. If that fails, shows an alert
 * and resolves to undefined.
 */
export const fetchIAMSmartTicket = () =>
  new Promise<string | undefined>(resolve => {
    store.dispatch({ type: IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA, resolve } satisfies TicketRequest)
  })

/**
 * Requests the personal data that the applicant has shared in iAM Smart, stores it, and resolves to it. `linkParams`
 * are the parameters of the link with which iAM Smart has opened this app. Resolves to undefined if the request fails,
 * which an alert shows, or if the applicant leaves the application.
 */
export const fetchIAMSmartProfile = (linkParams: FormInfoRequest['payload']) =>
  new Promise<FormFillingRecord | undefined>(resolve => {
    store.dispatch({
      type: IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA,
      payload: linkParams,
      resolve,
    } satisfies FormInfoRequest)
  })

/**
 * Shows an alert that asks the applicant to try again later. The alert opens a moment after the call. Otherwise a
 * screen that opens at the same time would cover it.
 */
export const showDeferredTryLaterAlert = () => void setTimeout(() => showAlert({ message: 'common:TRY_LATER' }))

/**
 * Asks the lender whether it has disabled iAM Smart, and stores the answer. If the request fails, iAM Smart counts as
 * disabled.
 */
export function* getIAMSmartDisabledStatus() {
  const answer = yield* callGateway(IAMSmartService.getIAMSmartDisabledStatus, { overlay: false })
  yield* put(updateIAMSmartDisabledStatus(answer.outcome !== 'good' || !!answer.data))
}

function* getIAMSmartTicketIdData({ resolve }: TicketRequest) {
  const answer = yield* callGateway(IAMSmartService.getIAMSmartTicketId)
  if (answer.outcome !== 'good') showDeferredTryLaterAlert()
  resolve(answer.outcome === 'good' ? answer.data : undefined)
}

function* getIAMSmartFormInfoData({ payload, resolve }: FormInfoRequest) {
  let profile: FormFillingRecord | undefined
  try {
    const { found } = yield* race({ found: call(fetchProfile, payload.code), isLeft: take(resetIdvState) })
    profile = found
  } finally {
    // Settles the caller's promise even if the applicant has left.
    resolve(profile)
  }
}

function* fetchProfile(openId: string) {
  const request = {
    openId,
    formRefNo: (yield* select(formResponseSelector))?.formId ?? null,
    referenceNo: (yield* select(retakeIdvSecretSelector)).referenceNo,
    iamSmartInstalled: yield* select(iAMSmartAppInstalledSelector),
  }
  const answer = yield* callGateway(() => IAMSmartService.getIAMSmartFormInfo(request))
  const profile = answer.outcome === 'good' ? answer.data : undefined
  yield* put(profile ? getIAMSmartFormInfoSuccess(profile) : getIAMSmartFormInfoFailure())
  yield* put(updateIamSmartTrxId(profile?.iamSmartTrxId ?? null))
  yield* put(updateIdvSessionId(profile?.idvSessionId ?? null))
  if (answer.outcome !== 'good') showDeferredTryLaterAlert()
  return profile
}

/**
 * Submits the repeated identity check of an application that the lender already has. iAM Smart has identified the
 * applicant, and the identity card was photographed.
 */
function* iAMSmartRetakeIdvFinishedAction() {
  const state = yield* select((state: RootState) => state)
  yield* put(
    applyRetakeIdvApplication({
      body: createRetakeRequest(state, idvHkIdInfoSelector(state)),
      successCallback: () => void replaceFormWithResult(ROUTES.UploadTu, ROUTES.LoanApplThankYou),
    }),
  )
}
