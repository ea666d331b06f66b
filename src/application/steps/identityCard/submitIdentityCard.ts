import { isIdvHealthy } from '@/application/idv/idvService'
import { createRetakeRequest } from '@/application/idv/createRetakeRequest'
import { applyRetakeIdvApplication, formResponseSelector, updateIdvHkidInfo } from '@/application/idvSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { resumeApplicationStatus } from '@/application/resume/resumeApplicationSaga'
import { getResumeApplicationData, updateResumeFlowType } from '@/application/resume/resumeApplicationSlice'
import { rememberUnfinishedApplication } from '@/application/resume/rememberUnfinishedApplication'
import { stageApplication } from '@/application/resume/stageApplication'
import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { toCustomerId } from '@/core/helpers/formats'
import { replaceFormWithResult, trackCurrentScreen, navigate, replaceScreen } from '@/core/navigation'
import { proofSelector } from '@/core/otpSlice'
import { withOverlay } from '@/core/overlay'
import type { HkidInfo } from '@/core/records/application'
import { store } from '@/core/store'
import { APPLICATION_TYPE } from '@/core/tables/customers'
import { CONTACT_FORM, HKID_FORM } from '@/core/tables/formNames'
import { RESUME_APPLICATION_FLOW, RESUME_APPLICATION_STATUS } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { formStore } from '@/forms/formStore'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { showNotice } from '@/shared/notices/popUps'
import { saveStep } from '../saveStep'
import { getStepAfterCardForm } from './getStepAfterCardForm'

/**
 * The application after the identity card was saved. `isHere` returns whether the applicant is still on this screen.
 */
type SavedStep = { customerId?: string; formId?: string; isHere: () => boolean }

/** Returns whether the applicant has left this application. Then this phone must not remember it. */
const hasLeft = ({ formId }: SavedStep) => formResponseSelector(store.getState())?.formId !== formId

/**
 * Saves the details of the identity card. Opens the next step only after the lender has saved them. If the same person
 * has an older application that they can resume, opens its summary instead. If the identity check of a submitted
 * application is repeated, continues that check with these details instead.
 */
export function submitIdentityCard(hkidValues: HkidInfo) {
  if (isCurrentRetakeIdvFlow(store.getState())) return submitRetake(hkidValues)
  formStore.dispatch({ type: 'UPDATE_VALUES', payload: { id: HKID_FORM, data: hkidValues } })
  const isHere = trackCurrentScreen()
  saveStep({
    stepName: ROUTES.HKIDInfo,
    values: { hkidValues },
    showLoading: true,
    checkCustomerType: true,
    successCallback: ({ formId }) =>
      findOlderApplication({ customerId: toCustomerId(hkidValues.hkid), formId, isHere }),
  })
}

/**
 * Submits the repeated identity check of an application that the lender already has. With iAM Smart, the card must be
 * photographed first.
 */
function submitRetake(card: HkidInfo) {
  const state = store.getState()
  if (state.iAMSmart.isIAMSmartFlow) {
    store.dispatch(updateIdvHkidInfo(card))
    return navigate(ROUTES.HkidTutorial, { isSelfie: false })
  }
  const successCallback = () => void replaceFormWithResult(ROUTES.HKIDInfo, ROUTES.LoanApplThankYou)
  store.dispatch(applyRetakeIdvApplication({ body: createRetakeRequest(state, card), successCallback }))
}

function findOlderApplication(saved: SavedStep) {
  const { resumeApplication, otp } = store.getState()
  const { BANNER_RESUME_FLOW, HKID_RESUME_FLOW } = RESUME_APPLICATION_FLOW
  const isResumed = [BANNER_RESUME_FLOW, HKID_RESUME_FLOW].some(flow => flow === resumeApplication.resumeFlowType)
  const { customerId } = saved
  if (isResumed || !customerId) return void continueApplication(saved)
  const { mobilePhoneNo: mobileNo = '' } = formStore.getState()[CONTACT_FORM]?.values ?? {}
  store.dispatch(
    getResumeApplicationData({
      body: {
        custId: customerId,
        mobileNo,
        token: proofSelector({ otp }, mobileNo),
        countryCode: '852',
        skipFormId: saved.formId,
      },
      silent: true,
      resumeSuccessCallback: ({ data }) => void handleFound(data, saved),
      resumeFailureCallback: () => void continueApplication(saved),
    }),
  )
}

/**
 * Shows the older application, so that the applicant can resume it. If it has expired, continues with the new one. If
 * it is a duplicate or needs a login, archives it and then continues with the new one.
 */
async function handleFound(found: ResumeApplicationRecord, saved: SavedStep) {
  if (hasLeft(saved) || !saved.isHere()) return
  if (found.submissionDateExpired) return continueApplication(saved)
  if (isDuplicate(found)) {
    await archiveApplication(found)
    return continueApplication(saved)
  }
  if (found.appsRefNumType === APPLICATION_TYPE.AP) return archiveAndContinue(found, saved)
  stageApplication(found)
  store.dispatch(updateResumeFlowType(RESUME_APPLICATION_FLOW.HKID_RESUME_FLOW))
  replaceScreen(ROUTES.SummaryInfoResumeApplication)
}

/**
 * Returns whether the older application is a duplicate of this one: this step was sent before, but the answer got lost.
 */
const isDuplicate = ({ stepName }: ResumeApplicationRecord) =>
  stepName === ROUTES.HKIDInfo && store.getState().idv.updateIdvToBackendError?.outcome === 'lost'

const archiveApplication = ({ formId, mobile, customerId }: ResumeApplicationRecord) =>
  resumeApplicationStatus({
    mobileNo: mobile ?? null,
    custId: customerId ?? null,
    formId1: formId ?? null,
    appResumeAppStatus1: RESUME_APPLICATION_STATUS.ARCHIVED,
    formId2: null,
    appResumeAppStatus2: null,
  })

async function archiveAndContinue(found: ResumeApplicationRecord, saved: SavedStep) {
  const answer = await archiveApplication(found)
  if (answer.outcome !== 'good')
    return showNotice({ message: 'common:TRY_LATER', onClose: () => void continueApplication(saved) })
  await partialResetResumeFlow()
  return continueApplication(saved)
}

async function continueApplication(saved: SavedStep) {
  if (hasLeft(saved)) return
  await withOverlay(async () => {
    await rememberUnfinishedApplication(saved.customerId, saved.formId)
    const isHealthy = await isIdvHealthy()
    if (hasLeft(saved) || !saved.isHere()) return
    const next = getStepAfterCardForm(store.getState(), isHealthy)
    navigate(next, next === ROUTES.HkidTutorial ? { isSelfie: false } : undefined)
  })
}
