import { zolvaLogout } from '@/account/zolvaSlice'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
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
import type { ResumeApplicationRecord } from '@/application/saving/fromLender'
import { afterCard } from '@/application/steps/identityCard/afterCard'
import { showAlert } from '@/core/alerts'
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
import { isConnected } from '@/platform/reachability'
import { closeOldSteps } from '@/shared/flow/flows'
import { forget } from '@/shared/flow/forget'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { resumeApplicationStatus } from './resumeApplicationSaga'
import {
  forgetResumeData,
  updateResumeDeepLinkHashValue,
  updateResumeFlowType,
  updateResumeFormId,
} from './resumeApplicationSlice'
import { findStep } from './resumeStep'
import { saveResumeApplicationDataInStorage } from './saveMarker'
import { resumeFlowSelector } from './stageApplication'
import { startAnew } from './startAnew'

const { RESUMED, ARCHIVED, REJECTED, PENDING } = RESUME_APPLICATION_STATUS
const prefix = RESUME_TEMP_PREFIX

/** Another application of the same applicant was being filled in when this one turned up. */
const isBesideAnother = () =>
  store.getState().resumeApplication.resumeFlowType === RESUME_APPLICATION_FLOW.HKID_RESUME_FLOW

/** The applicant of the application that lies ready. */
export function readStagedApplicant() {
  const forms = formStore.getState()
  return {
    customerId: toCustomerId(forms.TEMP_hkidInfo?.values?.hkid),
    mobileNo: forms.TEMP_mobileVerificationInfo?.values?.mobilePhoneNo,
  }
}

/** What becomes of the application that lies ready, and of the one that was being filled in. False: the call failed. */
async function tellLender(found: 'RESUMED' | 'REJECTED', current?: 'ARCHIVED' | 'PENDING') {
  expectCommittingPress()
  const { resumeApplication, idv, ...state } = store.getState()
  const isAccountHolder = isAccountHolderSelector(state)
  const { customerId = null, mobileNo = null } = readStagedApplicant()
  // The application in the forms may be somebody else's. Then it waits for its own applicant.
  const isOwn = toCustomerId(formStore.getState().hkidInfo?.values?.hkid) === customerId
  const formId1 = resumeApplication.resumeFormId || null
  // A link may lead to the very application that is in the forms.
  const isOther = idv.form?.formId !== formId1
  store.dispatch(updateResumeDeepLinkHashValue(''))
  const answer = await resumeApplicationStatus({
    mobileNo,
    custId: customerId,
    formId1,
    appResumeAppStatus1: found,
    formId2: (current && isOwn && isOther && idv.form?.formId) || null,
    appResumeAppStatus2: current ?? null,
  })
  if (answer.outcome === 'good') return true
  // The number was proved too long ago, and no later try would do.
  if (answer.status === 401 && !isAccountHolder) showTimeoutDialog({ onConfirm: onTimeout })
  else if (!(isAccountHolder && answer.isShown) && (await isConnected())) showAlert({ message: 'common:TRY_LATER' })
  return false
}

/** The applicant goes on with the application that lies ready. */
export const proceed = () =>
  withOverlay(async () => {
    const { resumeFlowType, resumeApplicationData: record = {} } = store.getState().resumeApplication
    const isFromHome = resumeFlowType === RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW
    const isHere = trackCurrentScreen()
    if (!(await tellLender(RESUMED, isFromHome ? undefined : ARCHIVED)) || !isHere()) return
    takeOver(record)
    await saveResumeApplicationDataInStorage(undefined, store.getState().resumeApplication.resumeFormId)
    openStep(record)
  })

/** What lay ready takes the place of whatever was filled in on this phone, perhaps by somebody else. */
function takeOver(record: ResumeApplicationRecord) {
  const { resumeApplication, iAMSmart, idv, ...state } = store.getState()
  const residence = formStore.getState().TEMP_residentialInfo?.values
  if (!isBesideAnother()) {
    const staged = Object.entries(formStore.getState()).filter(([name]) => name.startsWith(prefix))
    closeOldSteps(ROUTES.SummaryInfoResumeApplication)
    forget('resumed')
    store.dispatch(getAvailablePromoCodeSuccess(idv.promoCodeAvailable))
    // Who is not identified can hand in papers at the end instead. Tablets check nobody.
    store.dispatch(setSkipIdv(device.isTablet || !(record.ecoTrxId || record.iamSmartTrxId)))
    formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: Object.fromEntries(staged) })
  }
  const allowedForms = getAllowedForms(resumeFlowSelector(state), resumeApplication.resumeScreenName)
  formStore.dispatch({ type: COMMIT_RESUME_FORMS, payload: { allowedForms, prefix } })
  formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix } })

  recallFriend()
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
  dropProfile()
}

/** The code was checked before it was saved. Without one, that of a link opened here waits for who wants it. */
function recallFriend() {
  const code = formStore.getState()[MGM_FORM]?.values?.referralCode
  store.dispatch(validateReferralCodeSuccess(!!code || undefined))
  if (code) store.dispatch(setFromDeepLink(true))
}

function dropProfile() {
  store.dispatch(updateTempIAMSmartFormInfo({}))
  store.dispatch(updateTempIAMSmartFlowStatus(false))
}

const HOLDERS_STEPS: readonly RouteName[] = [ROUTES.LoanRequest, ROUTES.Promotions, ROUTES.Expense, ROUTES.Preview]

function openStep({ appsRefNumType, customerId = '' }: ResumeApplicationRecord) {
  const { resumeApplication, ...state } = store.getState()
  const step = findStep(resumeApplication.resumeScreenName)
  // The steps before it were not walked, so there is no way back to them.
  const params = { allowBack: false, onPressLeftBtn: undefined }
  // The other steps ask visitors only. What they have told stays.
  if (isAccountHolderSelector(state)) {
    return replaceScreen(HOLDERS_STEPS.includes(step) ? step : ROUTES.LoanRequest, params)
  }
  if (appsRefNumType === APPLICATION_TYPE.AP) {
    store.dispatch(setAccountHolder(customerId))
    // It may be another account holder who is logged in.
    if (state.zolva.isLogin) store.dispatch(zolvaLogout({ routeToLogin: false }))
    const routeAfterLogin = ROUTES.ZolvaMobileVerificationInfo
    return replaceScreen(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin, params: { routeAfterLogin } })
  }
  if (step !== ROUTES.Occupation) return replaceScreen(step, params)
  navigationRef.resetRoot({ routes: [{ name: 'swa', state: { routes: [{ name: step, params }] } }] })
}

/** The applicant rejects the application that lies ready. */
export const startNew = () =>
  withOverlay(async () => {
    const { resumeFlowType } = store.getState().resumeApplication
    const isAlone =
      resumeFlowType === RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW ||
      resumeFlowType === RESUME_APPLICATION_FLOW.PUSH_RESUME_FLOW
    const isHere = trackCurrentScreen()
    if (!(await tellLender(REJECTED, isAlone ? undefined : PENDING)) || !isHere()) return
    await (isBesideAnother() ? goOnWithTheOther() : startAnew())
  })

/** The application that was being filled in goes on, after the step of the identity card. */
async function goOnWithTheOther() {
  const formId = store.getState().idv.form?.formId
  // Only visitors are asked for their card on the way.
  store.dispatch(setAccountHolder(null))
  store.dispatch(forgetResumeData())
  store.dispatch(updateResumeFlowType(RESUME_APPLICATION_FLOW.HKID_RESUME_FLOW))
  store.dispatch(updateResumeFormId(formId))
  formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix } })
  dropProfile()
  await saveResumeApplicationDataInStorage(undefined, formId)

  const isHere = trackCurrentScreen()
  const next = afterCard(store.getState(), await isIdvHealthy())
  if (!isHere()) return
  replaceScreen(next, { allowBack: false, ...(next === ROUTES.HkidTutorial && { isSelfie: false }) })
}
