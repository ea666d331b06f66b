import { zolvaLogout } from '@/account/zolvaSlice'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { resetDirtyArray, setAccountHolder, setFieldIsDirty } from '@/application/customer/customerSlice'
import {
  updateIAMSmartFlowStatus,
  updateIAMSmartFormInfo,
  updateTempIAMSmartFlowStatus,
  updateTempIAMSmartFormInfo,
} from '@/application/iamSmart/iAMSmartSlice'
import { onTimeout } from '@/application/idv/idvErrorHandling'
import { isIdvHealthy } from '@/application/idv/idvService'
import {
  getAvailablePromoCodeSuccess,
  setSkipIdv,
  updateIamSmartTrxId,
  updateIdvSessionId,
  updateIdvToBackendSuccess,
} from '@/application/idvSlice'
import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { getStepAfterCardForm } from '@/application/steps/identityCard/getStepAfterCardForm'
import { showAlert } from '@/core/alerts'
import { networkChecking } from '@/core/gateway/failures'
import { toCustomerId } from '@/core/helpers/formats'
import { getAllowedForms } from '@/core/helpers/sections'
import { expectCommittingPress } from '@/core/lastPress'
import { setFromDeepLink, validateReferralCodeSuccess } from '@/core/mgmSlice'
import { trackCurrentScreen, navigationRef, replaceScreen } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { APPLICATION_TYPE, EXISTING_CUSTOMER_INFO_MAPPER } from '@/core/tables/customers'
import { MGM_FORM } from '@/core/tables/formNames'
import { FormFillingEmptySet } from '@/core/tables/iamSmart'
import { RESUME_APPLICATION_FLOW, RESUME_APPLICATION_STATUS, RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { BULK_UPDATE_FORMS, COMMIT_RESUME_FORMS, DROP_RESUME_FORMS, formStore } from '@/forms/formStore'
import { device } from '@/platform/device'
import { closeApplicationScreens } from '@/shared/flow/flows'
import { clearDataAfter } from '@/shared/flow/clearDataAfter'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { resumeApplicationStatus } from './resumeApplicationSaga'
import {
  forgetResumeData,
  updateResumeDeepLinkHashValue,
  updateResumeFlowType,
  updateResumeFormId,
} from './resumeApplicationSlice'
import { findResumeStep } from './findResumeStep'
import { rememberUnfinishedApplication } from './rememberUnfinishedApplication'
import { applicantKindSelector } from './stageApplication'
import { restartApplication } from './restartApplication'

const { RESUMED, ARCHIVED, REJECTED, PENDING } = RESUME_APPLICATION_STATUS
const prefix = RESUME_TEMP_PREFIX

/** Returns whether the staged application was found while the same applicant was filling in a new one. */
const isFoundWhileApplying = () =>
  store.getState().resumeApplication.resumeFlowType === RESUME_APPLICATION_FLOW.HKID_RESUME_FLOW

/**
 * Returns the identity card number and the mobile number from the temporary forms. These forms have the answers of an
 * unfinished application while the applicant decides whether to resume it.
 */
export function getStagedApplicant() {
  const forms = formStore.getState()
  return {
    customerId: toCustomerId(forms.TEMP_hkidInfo?.values?.hkid),
    mobileNo: forms.TEMP_mobileVerificationInfo?.values?.mobilePhoneNo,
  }
}

/** Reports the applicant's decision to the lender. Returns false if that fails, which an alert shows. */
async function reportDecision(stagedStatus: 'RESUMED' | 'REJECTED', currentStatus?: 'ARCHIVED' | 'PENDING') {
  expectCommittingPress()
  const { resumeApplication, idv, ...state } = store.getState()
  const isLoggedIn = isApplicantLoggedInSelector(state)
  const { customerId = null, mobileNo = null } = getStagedApplicant()
  // The forms may have another person's application. That one isn't reported, and waits for its own applicant.
  const isOwn = toCustomerId(formStore.getState().hkidInfo?.values?.hkid) === customerId
  const formId1 = resumeApplication.resumeFormId || null
  // A link may lead to the application that is in the forms already.
  const isOther = idv.form?.formId !== formId1
  store.dispatch(updateResumeDeepLinkHashValue(''))
  const answer = await resumeApplicationStatus({
    mobileNo,
    custId: customerId,
    formId1,
    appResumeAppStatus1: stagedStatus,
    formId2: (currentStatus && isOwn && isOther && idv.form?.formId) || null,
    appResumeAppStatus2: currentStatus ?? null,
  })
  if (answer.outcome === 'good') return true
  // The mobile number was verified too long ago, so another try would fail too.
  if (answer.status === 401 && !isLoggedIn) showTimeoutDialog({ onConfirm: onTimeout })
  else if (!(isLoggedIn && answer.isShown) && (await networkChecking())) showAlert({ message: 'common:TRY_LATER' })
  return false
}

/**
 * Resumes the unfinished application whose summary is on screen, and reports this to the lender. If the report fails,
 * an alert appears and the application isn't resumed. Otherwise the answers of the application replace those in the
 * forms. Then usually the step opens where the applicant stopped, or the login if the application needs one.
 */
export const resumeStagedApplication = () =>
  withOverlay(async () => {
    const { resumeFlowType, resumeApplicationData: record = {} } = store.getState().resumeApplication
    const isFromHome = resumeFlowType === RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW
    const isHere = trackCurrentScreen()
    if (!(await reportDecision(RESUMED, isFromHome ? undefined : ARCHIVED)) || !isHere()) return
    applyStagedApplication(record)
    await rememberUnfinishedApplication(undefined, store.getState().resumeApplication.resumeFormId)
    openStep(record)
  })

/**
 * Moves the staged application into the forms. First clears all earlier answers, because they may be another person's.
 * They stay if the same applicant was just filling them in.
 */
function applyStagedApplication(record: ResumeApplicationRecord) {
  const { resumeApplication, iAMSmart, idv, ...state } = store.getState()
  const residence = formStore.getState().TEMP_residentialInfo?.values
  if (!isFoundWhileApplying()) {
    const staged = Object.entries(formStore.getState()).filter(([name]) => name.startsWith(prefix))
    closeApplicationScreens(ROUTES.SummaryInfoResumeApplication)
    clearDataAfter('resumed')
    store.dispatch(getAvailablePromoCodeSuccess(idv.promoCodeAvailable))
    // Applicants without an identity check submit documents at the end. On tablets there is no identity check.
    store.dispatch(setSkipIdv(device.isTablet || !(record.ecoTrxId || record.iamSmartTrxId)))
    formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: Object.fromEntries(staged) })
  }
  const allowedForms = getAllowedForms(applicantKindSelector(state), resumeApplication.resumeScreenName)
  formStore.dispatch({ type: COMMIT_RESUME_FORMS, payload: { allowedForms, prefix } })
  formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix } })

  restoreReferralCode()
  store.dispatch(resetDirtyArray())
  if (residence?.flatOrRoom && residence.floor) {
    store.dispatch(setFieldIsDirty(EXISTING_CUSTOMER_INFO_MAPPER.RESIDENTIAL))
  }
  // The last answer of the lender was about another application.
  store.dispatch(updateIdvToBackendSuccess(null))
  store.dispatch(updateIdvSessionId(record.idvSessionId ?? null))
  store.dispatch(updateIamSmartTrxId(record.iamSmartTrxId))
  const { tempIAMSmartFlow: isFilled, tempIAMSmartFormInfo: profile } = iAMSmart
  if (isFilled || !record.iamSmartTrxId) {
    store.dispatch(updateIAMSmartFlowStatus(isFilled))
    store.dispatch(updateIAMSmartFormInfo({ ...FormFillingEmptySet, ...(isFilled && profile) }))
  }
  clearStagedProfile()
}

/**
 * Marks the application's referral code as valid, because it was checked before it was saved. If there is none, a code
 * from a friend's link stays available.
 */
function restoreReferralCode() {
  const code = formStore.getState()[MGM_FORM]?.values?.referralCode
  store.dispatch(validateReferralCodeSuccess(!!code || undefined))
  if (code) store.dispatch(setFromDeepLink(true))
}

function clearStagedProfile() {
  store.dispatch(updateTempIAMSmartFormInfo({}))
  store.dispatch(updateTempIAMSmartFlowStatus(false))
}

/** The steps at which the application of a logged-in customer can continue. */
const LOGGED_IN_STEPS: readonly RouteName[] = [ROUTES.LoanRequest, ROUTES.Promotions, ROUTES.Expense, ROUTES.Preview]

/** Opens the step where the applicant stopped, or the login if the application needs one. */
function openStep({ appsRefNumType, customerId = '' }: ResumeApplicationRecord) {
  const { resumeApplication, ...state } = store.getState()
  const step = findResumeStep(resumeApplication.resumeScreenName)
  // The steps before this one aren't open, so Back would lead nowhere.
  const params = { allowBack: false, onPressLeftBtn: undefined }
  // Visitors have more steps than logged-in customers. What was answered there stays.
  if (isApplicantLoggedInSelector(state)) {
    return replaceScreen(LOGGED_IN_STEPS.includes(step) ? step : ROUTES.LoanRequest, params)
  }
  if (appsRefNumType === APPLICATION_TYPE.AP) {
    store.dispatch(setAccountHolder(customerId))
    // Another customer may be logged in.
    if (state.zolva.isLogin) store.dispatch(zolvaLogout({ routeToLogin: false }))
    const routeAfterLogin = ROUTES.ZolvaMobileVerificationInfo
    return replaceScreen(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin, params: { routeAfterLogin } })
  }
  if (step !== ROUTES.Occupation) return replaceScreen(step, params)
  navigationRef.resetRoot({ routes: [{ name: 'swa', state: { routes: [{ name: step, params }] } }] })
}

/**
 * Rejects the unfinished application whose summary is on screen, and reports this to the lender. If the report fails,
 * an alert appears and the application isn't rejected. Otherwise the applicant continues the application that they were
 * just filling in, or starts a new one.
 */
export const rejectStagedApplication = () =>
  withOverlay(async () => {
    const { resumeFlowType } = store.getState().resumeApplication
    const isOnlyApplication =
      resumeFlowType === RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW ||
      resumeFlowType === RESUME_APPLICATION_FLOW.PUSH_RESUME_FLOW
    const isHere = trackCurrentScreen()
    if (!(await reportDecision(REJECTED, isOnlyApplication ? undefined : PENDING)) || !isHere()) return
    await (isFoundWhileApplying() ? continueCurrentApplication() : restartApplication())
  })

/** Continues the application that was being filled in, after the step for the identity card. */
async function continueCurrentApplication() {
  const formId = store.getState().idv.form?.formId
  // Only visitors have the step for the identity card, where the staged application was found.
  store.dispatch(setAccountHolder(null))
  store.dispatch(forgetResumeData())
  store.dispatch(updateResumeFlowType(RESUME_APPLICATION_FLOW.HKID_RESUME_FLOW))
  store.dispatch(updateResumeFormId(formId))
  formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix } })
  clearStagedProfile()
  await rememberUnfinishedApplication(undefined, formId)

  const isHere = trackCurrentScreen()
  const next = getStepAfterCardForm(store.getState(), await isIdvHealthy())
  if (!isHere()) return
  replaceScreen(next, { allowBack: false, ...(next === ROUTES.HkidTutorial && { isSelfie: false }) })
}
