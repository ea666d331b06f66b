import { call, put, select } from 'typed-redux-saga'
import {
  applyRetakeIdvApplication,
  formResponseSelector,
  idvHkIdInfoSelector,
  retakeIdvSecretSelector,
  updateIamSmartTrxId,
  updateIdvSessionId,
} from '@/application/idv/idvSlice'
import { retakeApplication } from '@/application/idv/retakeApplication'
import { changeLoading } from '@/core/appSlice'
import { navigate } from '@/core/navigation'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { store, type RootState } from '@/core/store'
import {
  IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA,
  IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA,
} from '@/core/tables/iamSmart'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { IAMSmartService } from './iAMSmartService'
import {
  iAMSmartAppInstalledSelector,
  IAMSmartDisabledStatus,
  IAMSmartRetakeIdvFinished,
  getIAMSmartFormInfoFailure,
  getIAMSmartFormInfoSuccess,
  updateIAMSmartDisabledStatus,
} from './iAMSmartSlice'
import { isOfLastLaunch } from './launchState'

type FormInfoRequest = {
  type: typeof IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA
  /** What iAM Smart returned with. */
  payload: { code: string; businessID?: string; state?: string }
  resolve: (record?: FormFillingRecord) => void
}

type TicketRequest = {
  type: typeof IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA
  resolve: (ticket?: string) => void
}

export function* iAMSmartSaga() {
  yield* onEvery<FormInfoRequest>(IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA, getIAMSmartFormInfoData)
  yield* onEvery<TicketRequest>(IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA, getIAMSmartTicketIdData)
  yield* onEvery(IAMSmartRetakeIdvFinished, iAMSmartRetakeIdvFinishedAction)
  yield* onEvery(IAMSmartDisabledStatus, getIAMSmartDisabledStatus)
}

/** What iAM Smart wants to see before it fills in a form; nothing when it can't be had. */
export const fetchIAMSmartTicket = () =>
  new Promise<string | undefined>(resolve => {
    store.dispatch({ type: IAMSMART_FETCH_TICKET_ID_REQUEST_SAGA, resolve } satisfies TicketRequest)
  })

/** What the applicant let iAM Smart tell; nothing when it can't be had. */
export const fetchIAMSmartFormInfo = (payload: FormInfoRequest['payload']) =>
  new Promise<FormFillingRecord | undefined>(resolve => {
    store.dispatch({ type: IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA, payload, resolve } satisfies FormInfoRequest)
  })

/** Once the next screen is there, or it would cover the alert. */
export const tellToTryLater = () =>
  void setTimeout(() => navigate(ROUTES.AlertPopUp, { message: i18n.t('common:TRY_LATER') }))

/** iAM Smart is offered only when the lender says so. */
export function* getIAMSmartDisabledStatus() {
  let isDisabled = true
  try {
    isDisabled = (yield* call(IAMSmartService.getIAMSmartDisabledStatus)).data.data
  } catch {
    // Without an answer it is not.
  }
  yield* put(updateIAMSmartDisabledStatus(isDisabled))
}

// Whoever waits is always answered.

function* getIAMSmartTicketIdData({ resolve }: TicketRequest) {
  let ticket: string | undefined
  yield* put(changeLoading(true))
  try {
    const { status, data } = yield* call(IAMSmartService.getIAMSmartTicketId)
    if (Number(status.status) === 200) ticket = data
    else tellToTryLater()
  } catch {
    tellToTryLater()
  } finally {
    yield* put(changeLoading(false))
    resolve(ticket)
  }
}

function* getIAMSmartFormInfoData({ payload: { code, state }, resolve }: FormInfoRequest) {
  let record: FormFillingRecord | undefined
  try {
    if (!(yield* call(isOfLastLaunch, state))) return
    yield* put(changeLoading(true))
    const reply = yield* call(IAMSmartService.getIAMSmartFormInfo, {
      openId: code,
      formRefNo: (yield* select(formResponseSelector))?.formId ?? null,
      referenceNo: (yield* select(retakeIdvSecretSelector)).referenceNo,
      iamSmartInstalled: yield* select(iAMSmartAppInstalledSelector),
    })
    if (Number(reply.status.status) !== 200) return tellToTryLater()
    record = reply.data
    yield* put(getIAMSmartFormInfoSuccess(record))
    yield* put(updateIamSmartTrxId(record.iamSmartTrxId))
    yield* put(updateIdvSessionId(record.idvSessionId ?? null))
  } catch {
    yield* put(getIAMSmartFormInfoFailure())
    yield* put(updateIamSmartTrxId(null))
    yield* put(updateIdvSessionId(null))
    tellToTryLater()
  } finally {
    yield* put(changeLoading(false))
    resolve(record)
  }
}

/** iAM Smart has told who the customer is and the card was scanned: the application goes on with its new identity. */
function* iAMSmartRetakeIdvFinishedAction() {
  const state = yield* select((state: RootState) => state)
  yield* put(
    applyRetakeIdvApplication({
      body: retakeApplication(state, idvHkIdInfoSelector(state)),
      successCallback: () => navigate(ROUTES.LoanApplThankYou),
    }),
  )
}
