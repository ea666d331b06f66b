import type { Action } from '@reduxjs/toolkit'
import { call, put, race, select, take, type SagaGenerator } from 'typed-redux-saga'
import { verifyCustomerType } from '@/application/customer/customerSaga'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { iAMSmartAppInstalledSelector } from '@/application/iamSmart/iAMSmartSlice'
import { onTimeout } from '@/application/idv/idvErrorHandling'
import { IdvService } from '@/application/idv/idvService'
import {
  formResponseSelector,
  idvSessionSettingSelector,
  processing,
  processingSelector,
  resetIdvState,
  selfieResponseSelector,
  updateIdvSessionId,
  updateIdvToBackendFailure,
  updateIdvToBackendSuccess,
  updateLoanToBackendFailure,
  updateLoanToBackendSuccess,
  type updateIdvToBackend,
  type updateLoanToBackend,
} from '@/application/idv/idvSlice'
import type { SavedApplication, SaveRequest } from '@/application/idv/types'
import { resumeAppEcoTrxIdSelector, resumeFormIdSelector } from '@/application/resume/resumeApplicationSlice'
import { changeLoading } from '@/core/appSlice'
import { captureErrorWithExtraData, takeBackAlerts, type ApiResponse } from '@/core/gateway/httpService'
import { applicationRecord, type ApplicationRecord } from '@/core/helpers/applicationRecord'
import { formatDateWithHyphen, toCustomerId } from '@/core/helpers/formats'
import { navigate } from '@/core/navigation'
import { otp2Selector } from '@/core/otpSlice'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { STL_STAGE, STL_STATUS_PROGRESS } from '@/core/tables/stages'
import { i18n } from '@/i18n/translator'
import { isConnected } from '@/platform/reachability'
import { getCrossSellInfo } from '@/referral/crossSell/crossSellSlice'
import { showErrorDialog, showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { isSubmitted } from './isSubmitted'

const { RESULT_STATUS_OK, RESULT_STATUS_INVALID_TOKEN } = LoanApplicationConstants

/** A visitor's application. */
export function* updateIdvToBackendAction({ payload: request }: ReturnType<typeof updateIdvToBackend>) {
  const { checkCustomerType, hkidValues, contactValues, successCallback, failureCallback } = request
  const customerId = toCustomerId(hkidValues?.hkid)
  const saved = yield* save(request, {
    prepare: prepareForVisitor,
    applicant: customerId && {
      customerId,
      dob: formatDateWithHyphen(hkidValues?.dob),
      mobile: contactValues?.mobilePhoneNo,
    },
    succeed: updateIdvToBackendSuccess,
    fail: updateIdvToBackendFailure,
  })
  if (!saved) return failureCallback?.()
  if (checkCustomerType && customerId && saved.formId) {
    yield* put(getCrossSellInfo({ formId: saved.formId, customerId }))
  }
  successCallback?.({ ...saved, customerType: yield* select(customerTypeOf) })
}

/** The application of somebody who is logged in. */
export function* updateLoanToBackendAction({ payload: request }: ReturnType<typeof updateLoanToBackend>) {
  const { zolvaContactValues: contact, successCallback, failureCallback } = request
  const customerId = toCustomerId(contact?.hkid)
  const saved = yield* save(request, {
    prepare: prepareForAccountHolder,
    applicant: customerId && { customerId, mobile: contact?.mobilePhoneNo },
    succeed: updateLoanToBackendSuccess,
    fail: () => updateLoanToBackendFailure(),
  })
  if (saved) successCallback?.(saved)
  else failureCallback?.()
}

type Way = {
  /** Gathers what goes with the forms, and gives the call that takes it all to the lender. */
  prepare: (request: SaveRequest) => SagaGenerator<() => Promise<ApiResponse<SavedApplication>>>
  /** Whose it is, as far as that is known. */
  applicant?: Pick<ApplicationRecord, 'customerId' | 'dob' | 'mobile'> | ''
  succeed: (saved: SavedApplication) => Action
  fail: (error: unknown) => Action
}

/** Gives what the lender answered, or nothing when the application was not saved. The customer then knows why. */
function* save(request: SaveRequest, way: Way) {
  const { showLoading } = request
  const isFinal = request.formStatus === 'complete'
  const route = isFinal ? ROUTES.Preview : undefined
  if (yield* select(processingSelector)) return

  // Before anything is waited for: a second press must find it.
  if (isFinal) yield* put(processing(true))
  const arrive = isFinal ? undefined : setOut()
  if (showLoading) yield* put(changeLoading(true))
  try {
    if (yield* call(isSubmitted)) return tellSubmitted()

    const { answer } = yield* race({ answer: call(send, request, way), isLeft: take(resetIdvState) })
    // Meanwhile the customer has left the application, or completed it.
    if (answer === undefined || (!isFinal && (yield* select(formResponseSelector))?.referenceNumber)) return

    const { status, data } = answer
    const isGood = Number(status.status) === 200 && data.resultStatus === RESULT_STATUS_OK
    if (!isGood && !isFinal && (yield* select(processingSelector))) return
    if (Number(status.status) !== 200) return showErrorDialog({ serverError: true, route })
    if (data.resultStatus === RESULT_STATUS_INVALID_TOKEN) return showTimeoutDialog({ onConfirm: onTimeout })
    if (data.resultStatus !== RESULT_STATUS_OK) return showErrorDialog({ route })

    yield* put(way.succeed(data))
    yield* put(updateIdvSessionId(data.idvSessionId ?? null))
    if (isFinal) takeBackAlerts()
    return data
  } catch (error) {
    yield* put(way.fail(error))
    if (!isFinal && (yield* select(processingSelector))) return
    // Whoever has no network has read so already.
    if ((yield* call(isConnected)) === false) return
    // The client's own alert leads nowhere.
    if (route) takeBackAlerts()
    showErrorDialog({ serverError: true, route })
  } finally {
    arrive?.()
    if (isFinal) yield* put(processing(false))
    if (showLoading) yield* put(changeLoading(false))
  }
}

/** Steps on their way to the lender. */
const underWay = new Set<Promise<void>>()

function setOut() {
  let arrive = () => {}
  const way = new Promise<void>(resolve => (arrive = resolve))
  underWay.add(way)
  return () => {
    underWay.delete(way)
    arrive()
  }
}

function* send(request: SaveRequest, { prepare, applicant }: Way) {
  // After the whole a step would only take away from it.
  if (request.formStatus === 'complete') yield* call(() => Promise.all(underWay))
  const deliver = yield* prepare(request)
  return yield* call(async () => {
    const answer = await deliver()
    // Whoever has left meanwhile has applied all the same.
    if (applicant && answer?.data?.referenceNumber) await remember(applicant, answer.data)
    return answer
  })
}

const customerTypeOf = (state: Parameters<typeof isExistingCustomerSelector>[0]) =>
  isExistingCustomerSelector(state) ? CUSTOMER_TYPE.EXISTING : CUSTOMER_TYPE.NEW

function* prepareForVisitor(request: SaveRequest) {
  const { token, countryCode, mobileNo } = yield* select(otp2Selector)
  const customerId = toCustomerId(request.hkidValues?.hkid)
  if (request.checkCustomerType && customerId) {
    yield* call(verifyCustomerType, { payload: { customerId, mobileNo, ecoTrxId: '' } })
  }
  const { idvSessionId, iamSmartTrxId } = yield* select(idvSessionSettingSelector)
  const session = {
    token,
    countryCode,
    mobileNo,
    ecoTrxId: (yield* select(resumeAppEcoTrxIdSelector)) || (yield* select(selfieResponseSelector)).ecoTrxId,
    idvSessionId,
    iamSmartTrxId,
    iamSmartInstalled: yield* select(iAMSmartAppInstalledSelector),
  }
  const previewContent = {
    ...request,
    // A resumed application goes on under its own form.
    formId: (yield* select(resumeFormIdSelector)) || (yield* select(formResponseSelector))?.formId || null,
    customerType: yield* select(customerTypeOf),
  }
  return () => IdvService().updateIdvApplication({ ...session, previewContent, stepName: request.stepName })
}

function* prepareForAccountHolder(request: SaveRequest) {
  const formId = (yield* select(formResponseSelector))?.formId ?? (yield* select(resumeFormIdSelector))
  const previewContent = { ...request, formId }
  return () => IdvService().updateLoanApplication({ previewContent, stepName: request.stepName })
}

const tellSubmitted = () =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('resumeApplication:appl_completed.title'),
    message: i18n.t('resumeApplication:appl_completed.description'),
    primaryBtnTitle: i18n.t('resumeApplication:appl_completed.ok_got_it'),
    primaryBtnOnClick: () => navigate(ROUTES.HomeScreen),
    showCloseIcon: false,
  })

/** Home then shows how the application stands. It is sent, whether this device can remember it or not. */
const remember = (applicant: ApplicationRecord, { nonce, nonceCreateDate, referenceNumber }: SavedApplication) =>
  applicationRecord
    .write({
      ...applicant,
      nonce,
      nonceCreateDate,
      referenceNumber,
      progress: STL_STATUS_PROGRESS.LOAN_PROCESSING_STAGE,
      stage: STL_STAGE.LOAN_PROCESSING_STAGE,
    })
    .catch(captureErrorWithExtraData)
