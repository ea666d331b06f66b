import type { Action } from '@reduxjs/toolkit'
import { call, delay, put, race, select, take, type SagaGenerator } from 'typed-redux-saga'
import { verifyCustomerType } from '@/application/customer/customerSaga'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { iAMSmartAppInstalledSelector } from '@/application/iamSmart/iAMSmartSlice'
import { onTimeout } from '@/application/idv/idvErrorHandling'
import {
  doubtSubmission,
  formResponseSelector,
  idvSessionSettingSelector,
  processing,
  processingSelector,
  resetIdvState,
  selfieResponseSelector,
  updateIdvSessionId,
  updateIdvToBackend,
  updateIdvToBackendFailure,
  updateIdvToBackendSuccess,
  updateLoanToBackend,
  updateLoanToBackendFailure,
  updateLoanToBackendSuccess,
} from '@/application/idvSlice'
import { resumeAppEcoTrxIdSelector, resumeFormIdSelector } from '@/application/resume/resumeApplicationSlice'
import { hashApplicant } from '@/application/resume/hashApplicant'
import { showAlert } from '@/core/alerts'
import { callGateway } from '@/core/callGateway'
import { commit } from '@/core/commit'
import type { Answer, Failure } from '@/core/gateway/answers'
import { captureErrorWithExtraData, closeFailureAlerts } from '@/core/gateway/httpService'
import { applicationRecord, type ApplicationRecord } from '@/core/helpers/applicationRecord'
import { formatDateWithHyphen, toCustomerId } from '@/core/helpers/formats'
import { goBack, navigate, replaceIfOpen } from '@/core/navigation'
import { proofSelector } from '@/core/otpSlice'
import { store, type RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { STL_STAGE, STL_STATUS_PROGRESS } from '@/core/tables/stages'
import { LATE_STEP_WAITING_TIME } from '@/core/tables/timeouts'
import { getCrossSellInfo } from '@/referral/crossSell/crossSellSlice'
import { showErrorDialog, showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { hasSubmittedApplication, showAlreadySubmitted } from './hasSubmittedApplication'
import { SavingService, type SavedApplication } from './savingService'
import {
  endWithoutReferenceNumber,
  checkLostSubmission,
  checkSubmittedApplication,
  resolveLostSubmission,
} from './lostSubmission'
import type { SaveRequest } from './types'

const { RESULT_STATUS_INVALID_TOKEN } = LoanApplicationConstants

/**
 * Saves a visitor's application after a step. If `formStatus` is `complete`, submits the whole application. Then calls
 * `successCallback` or `failureCallback`. After a failure, an alert usually shows why.
 */
export function* updateIdvToBackendAction({ payload: request }: ReturnType<typeof updateIdvToBackend>) {
  const { checkCustomerType, hkidValues, contactValues, successCallback, failureCallback } = request
  const customerId = toCustomerId(hkidValues?.hkid)
  const saved = yield* save(request, {
    prepare: prepareForVisitor,
    findFormId: visitorFormId,
    applicant: customerId && {
      customerId,
      dob: formatDateWithHyphen(hkidValues?.dob),
      mobile: contactValues?.mobilePhoneNo,
    },
    send: updateIdvToBackend,
    succeed: updateIdvToBackendSuccess,
    fail: updateIdvToBackendFailure,
  })
  if (!saved) return failureCallback?.()
  if (checkCustomerType && customerId && saved.formId) {
    yield* put(getCrossSellInfo({ formId: saved.formId, customerId }))
  }
  successCallback?.({ ...saved, customerType: yield* select(customerTypeOf) })
}

/**
 * Saves the application of a logged-in customer after a step. If `formStatus` is `complete`, submits the whole
 * application. Then calls `successCallback` or `failureCallback`. After a failure, an alert usually shows why.
 */
export function* updateLoanToBackendAction({ payload: request }: ReturnType<typeof updateLoanToBackend>) {
  const { zolvaContactValues: contact, successCallback, failureCallback } = request
  const customerId = toCustomerId(contact?.hkid)
  const { accountHolder } = yield* select(state => state.customer)
  const isOwnCard = !accountHolder || !customerId || accountHolder === customerId
  const saved = yield* save(request, {
    prepare: prepareForLoggedIn,
    findFormId: loggedInFormId,
    applicant: customerId && { customerId, mobile: contact?.mobilePhoneNo },
    showRefusal: isOwnCard ? undefined : showNotAccountHolder,
    send: updateLoanToBackend,
    succeed: updateLoanToBackendSuccess,
    fail: () => updateLoanToBackendFailure(),
  })
  if (saved) successCallback?.(saved)
  else failureCallback?.()
}

type SaveVariant = {
  /** Collects what is sent with the forms. Returns the function that sends the request. */
  prepare: (request: SaveRequest) => SagaGenerator<() => Promise<Answer<SavedApplication>>>
  /** Returns the id under which the lender stores the application. */
  findFormId: (state: RootState) => string | null | undefined
  /** The applicant. Empty or undefined until the identity card is filled in. */
  applicant?: Pick<ApplicationRecord, 'customerId' | 'dob' | 'mobile'> | ''
  /** Shows why the lender rejects the application. Default: a general error message. */
  showRefusal?: () => void
  /** Creates the action that starts this saga again. */
  send: (request: SaveRequest) => Action
  /** Creates the action that stores the lender's answer. */
  succeed: (saved: SavedApplication) => Action
  /** Creates the action that stores a failure. */
  fail: (failure: Failure) => Action
}

/**
 * Saves or submits an application. Returns the lender's answer. Returns undefined if saving has failed, which an alert
 * usually shows, or if the applicant has left or submitted the application meanwhile.
 */
function* save(request: SaveRequest, variant: SaveVariant) {
  const isFinal = request.formStatus === 'complete'
  if (yield* select(processingSelector)) return

  // Set before the first request, so that a second press sends nothing.
  if (isFinal) yield* put(processing(true))
  const finishStep = isFinal ? undefined : trackPendingStep()
  try {
    const before = yield* race({ hasApplied: call(hasAppliedBefore, request, variant), isLeft: take(resetIdvState) })
    if (before.isLeft) return
    if (before.hasApplied) return showAlreadySubmitted()
    const found = isFinal ? yield* call(checkLostSubmission) : 'none'
    if (found === 'unknown') return

    const options = { overlay: !!request.showLoading }
    const send = () => sendWhenReady(request, variant)
    const { answer } = yield* race({
      answer: call(() =>
        isFinal && found === 'none'
          ? commit(send, {
              ...options,
              checkOutcome: () => void resolveLostSubmission(() => sendAgain(request, variant)),
            })
          : callGateway(send, options),
      ),
      isLeft: take(resetIdvState),
    })
    // Meanwhile the applicant has left the application or submitted it.
    if (!answer || (!isFinal && (yield* select(formResponseSelector))?.referenceNumber)) return
    if (answer.outcome !== 'good') {
      yield* put(variant.fail(answer))
      if (found === 'arrived') return yield* call(endWithoutReferenceNumber)
      if (isFinal && answer.outcome === 'lost') yield* markAsLost(variant)
      return yield* showSaveFailure(answer, isFinal, variant)
    }
    yield* put(variant.succeed(answer.data))
    yield* put(updateIdvSessionId(answer.data.idvSessionId ?? null))
    if (isFinal) closeFailureAlerts()
    return answer.data
  } finally {
    finishStep?.()
    if (isFinal) yield* put(processing(false))
  }
}

function* hasAppliedBefore({ formStatus, showLoading }: SaveRequest, { applicant, findFormId }: SaveVariant) {
  const { customerId } = applicant || {}
  // The other steps don't wait for the lender, so they only check this phone's record.
  const waitsForLender = showLoading || formStatus === 'complete'
  return waitsForLender
    ? yield* call(checkSubmittedApplication, customerId, yield* select(findFormId))
    : yield* call(hasSubmittedApplication, customerId)
}

/**
 * Submits the same application once more from the preview. Shows the overlay, because the preview's button isn't
 * animated now.
 */
const sendAgain = (request: SaveRequest, { send }: SaveVariant) =>
  void store.dispatch(
    send({
      ...request,
      showLoading: true,
      successCallback: () => replaceIfOpen(ROUTES.Preview, ROUTES.LoanApplThankYou),
      failureCallback: undefined,
    }),
  )

/**
 * Stores that the answer to a submission got lost. It isn't sent again until the lender has said whether it has
 * arrived.
 */
function* markAsLost({ applicant, findFormId }: SaveVariant) {
  const { customerId = '', mobile = '' } = applicant || {}
  const formId = yield* select(findFormId)
  if (formId) yield* put(doubtSubmission({ formId, token: hashApplicant(customerId, mobile) }))
}

/** Shows why saving failed. After a submission, the button of the general alert leads back to the preview. */
function* showSaveFailure({ status, code, isShown }: Failure, isFinal: boolean, { showRefusal }: SaveVariant) {
  // The whole application is being submitted, so a failed step before it no longer matters.
  if (!isFinal && (yield* select(processingSelector))) return
  const route = isFinal ? ROUTES.Preview : undefined
  if (status === 200 && code === RESULT_STATUS_INVALID_TOKEN) return showTimeoutDialog({ onConfirm: onTimeout })
  if (status === 200 && code) return showRefusal ? showRefusal() : showErrorDialog({ route })
  if (!isShown) showErrorDialog({ serverError: true, route })
}

/**
 * Shows that the identity card isn't that of the customer who is logged in. The button opens the step where it can be
 * corrected.
 */
const showNotAccountHolder = () =>
  showAlert(
    { message: 'mobileVerification:not_account_holder' },
    {
      primaryBtnOnClick() {
        goBack()
        navigate(ROUTES.ZolvaMobileVerificationInfo)
      },
      showCloseIcon: false,
    },
  )

/** The saved steps that the lender hasn't answered yet. */
const pendingSteps = new Set<Promise<void>>()

function trackPendingStep() {
  let arrive = () => {}
  const step = new Promise<void>(resolve => (arrive = resolve))
  pendingSteps.add(step)
  return () => {
    pendingSteps.delete(step)
    arrive()
  }
}

function* sendWhenReady(request: SaveRequest, { prepare, findFormId, applicant }: SaveVariant) {
  const isFinal = request.formStatus === 'complete'
  // A step that arrives after the whole application would overwrite some of its answers.
  if (isFinal) {
    yield* race({ arrived: call(() => Promise.all(pendingSteps)), isTooLate: delay(LATE_STEP_WAITING_TIME) })
  }
  const send = yield* prepare(request)
  const formId = yield* select(findFormId)
  return yield* call(async () => {
    if (isFinal && applicant && formId) await storeBeforeSubmission({ ...applicant, formId })
    const answer = await send()
    // Also if the applicant has left: the lender has the application.
    if (applicant && answer.outcome === 'good' && answer.data.referenceNumber)
      await storeSubmission(applicant, answer.data)
    return answer
  })
}

const visitorFormId = (state: RootState) =>
  // A resumed application keeps its form id.
  resumeFormIdSelector(state) || formResponseSelector(state)?.formId || null
const loggedInFormId = (state: RootState) => formResponseSelector(state)?.formId ?? resumeFormIdSelector(state)

const customerTypeOf = (state: Parameters<typeof isExistingCustomerSelector>[0]) =>
  isExistingCustomerSelector(state) ? CUSTOMER_TYPE.EXISTING : CUSTOMER_TYPE.NEW

function* prepareForVisitor(request: SaveRequest) {
  const { mobilePhoneNo: mobileNo = '' } = request.contactValues ?? {}
  const customerId = toCustomerId(request.hkidValues?.hkid)
  if (request.checkCustomerType && customerId) {
    yield* call(verifyCustomerType, { payload: { customerId, mobileNo, ecoTrxId: '' } })
  }
  const { idvSessionId, iamSmartTrxId } = yield* select(idvSessionSettingSelector)
  const session = {
    token: yield* select(proofSelector, mobileNo),
    countryCode: '852',
    mobileNo,
    ecoTrxId: (yield* select(resumeAppEcoTrxIdSelector)) || (yield* select(selfieResponseSelector)).ecoTrxId,
    idvSessionId,
    iamSmartTrxId,
    iamSmartInstalled: yield* select(iAMSmartAppInstalledSelector),
  }
  const previewContent = {
    ...request,
    formId: yield* select(visitorFormId),
    customerType: yield* select(customerTypeOf),
  }
  return () => SavingService.updateIdvApplication({ ...session, previewContent, stepName: request.stepName })
}

function* prepareForLoggedIn(request: SaveRequest) {
  const previewContent = { ...request, formId: yield* select(loggedInFormId) }
  return () => SavingService.updateLoanApplication({ previewContent, stepName: request.stepName })
}

/** Stores what the home screen needs to show the application's status. An error doesn't stop the submission. */
const storeSubmission = (applicant: ApplicationRecord, { nonce, nonceCreateDate, referenceNumber }: SavedApplication) =>
  applicationRecord
    .write({ ...applicant, nonce, nonceCreateDate, referenceNumber, ...IN_PROGRESS })
    .catch(captureErrorWithExtraData)

/**
 * Stores the application before it is submitted, because its answer may get lost or the app may end. If the lender has
 * an earlier application from this phone, that one stays stored instead; it may be another person's.
 */
async function storeBeforeSubmission(application: ApplicationRecord) {
  try {
    if (await applicationRecord.read()) return
    await applicationRecord.write({ ...application, sentAt: new Date().toISOString(), ...IN_PROGRESS })
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

const IN_PROGRESS = {
  progress: STL_STATUS_PROGRESS.LOAN_PROCESSING_STAGE,
  stage: STL_STAGE.LOAN_PROCESSING_STAGE,
}
