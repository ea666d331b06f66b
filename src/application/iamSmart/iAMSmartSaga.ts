import { call, put, select } from 'typed-redux-saga'
import { changeLoading } from '@/app/appSlice'
import {
  formResponseSelector,
  retakeIdvSecretSelector,
  updateIamSmartTrxId,
  updateIdvSessionId,
} from '@/application/idv/idvSlice'
import { navigate } from '@/core/navigation'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { store } from '@/core/store'
import { IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA } from '@/core/tables/iamSmart'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { i18n } from '@/i18n/translator'
import { IAMSmartService } from './iAMSmartService'
import {
  iAMSmartAppInstalledSelector,
  IAMSmartDisabledStatus,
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

export function* iAMSmartSaga() {
  yield* onEvery<FormInfoRequest>(IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA, getIAMSmartFormInfoData)
  yield* onEvery(IAMSmartDisabledStatus, getIAMSmartDisabledStatus)
}

/** What the applicant let iAM Smart tell; nothing when it can't be had. */
export const fetchIAMSmartFormInfo = (payload: FormInfoRequest['payload']) =>
  new Promise<FormFillingRecord | undefined>(resolve => {
    store.dispatch({ type: IAMSMART_FETCH_PROFILE_FORM_INFO_REQUEST_SAGA, payload, resolve } satisfies FormInfoRequest)
  })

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

/** Whoever waits is always answered. */
export function* getIAMSmartFormInfoData({ payload: { code, state }, resolve }: FormInfoRequest) {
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
    if (Number(reply.status.status) !== 200) return
    record = reply.data
    yield* put(getIAMSmartFormInfoSuccess(record))
    yield* put(updateIamSmartTrxId(record.iamSmartTrxId))
    yield* put(updateIdvSessionId(record.idvSessionId ?? null))
  } catch {
    yield* put(getIAMSmartFormInfoFailure())
    yield* put(updateIamSmartTrxId(null))
    yield* put(updateIdvSessionId(null))
    // Once the next screen is there, or it would cover the alert.
    setTimeout(() => navigate(ROUTES.AlertPopUp, { message: i18n.t('common:TRY_LATER') }))
  } finally {
    yield* put(changeLoading(false))
    resolve(record)
  }
}
