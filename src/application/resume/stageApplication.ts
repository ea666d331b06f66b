import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { setAccountHolder, setApplicant } from '@/application/customer/customerSlice'
import { updateTempIAMSmartFlowStatus, updateTempIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { APPLICATION_FORMS } from '@/application/saving/applicationForms'
import { toFormValues, type ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { getAllowedForms } from '@/core/helpers/sections'
import { store, type RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { RESUME_FLOW, RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import { BULK_UPDATE_FORMS, DROP_RESUME_FORMS, formStore } from '@/forms/formStore'
import { getLoggedInCustomerId } from '@/shared/flow/flows'
import {
  updateResumeAppCreatedDate,
  updateResumeAppEcoTrxId,
  updateResumeAppExpiryDate,
  updateResumeFormId,
  updateResumeScreenName,
} from './resumeApplicationSlice'

/**
 * Returns the kind of applicant, which decides the sections of the application. `ZOLVA`: a customer who applies through
 * their account. `EXISTING`: an existing customer who applies as a visitor. `NORMAL`: a new customer, or not known yet.
 */
export function applicantKindSelector(state: Pick<RootState, 'zolva' | 'customer'>) {
  if (isApplicantLoggedInSelector(state)) return RESUME_FLOW.ZOLVA
  return state.customer.customerType === CUSTOMER_TYPE.EXISTING ? RESUME_FLOW.EXISTING : RESUME_FLOW.NORMAL
}

/**
 * Puts an unfinished application into temporary forms, so that its summary can be shown, and stores who its applicant
 * is. Replaces an earlier application in the temporary forms, and changes no other forms. `fallbackFormId` is for a
 * record without a form id.
 */
export function stageApplication(record: ResumeApplicationRecord, fallbackFormId?: string) {
  const { isIAMSmartFlow = false, formFillingResponse: profile } = record
  const hasProfile = !!profile?.hkid
  store.dispatch(updateTempIAMSmartFormInfo(hasProfile ? profile : {}))
  store.dispatch(updateTempIAMSmartFlowStatus(hasProfile && isIAMSmartFlow))

  store.dispatch(updateResumeFormId(record.formId || fallbackFormId))
  store.dispatch(updateResumeAppExpiryDate(record.resumeAppExpiryDate))
  store.dispatch(updateResumeAppCreatedDate(record.createdDate))
  store.dispatch(updateResumeAppEcoTrxId(record.ecoTrxId))
  store.dispatch(updateResumeScreenName(record.stepName))
  store.dispatch(setApplicant(`${record.customerId}${record.mobile}`))
  // If another customer is logged in, this is a visitor's application.
  const customerId = getLoggedInCustomerId(store.getState())
  store.dispatch(setAccountHolder(record.customerId === customerId ? customerId : null))

  formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix: RESUME_TEMP_PREFIX } })
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: toStagedForms(record) })
}

/** Returns the forms up to the step where the applicant stopped, under the names of temporary forms. */
function toStagedForms(record: ResumeApplicationRecord) {
  const { option, district, language, idv, ...state } = store.getState()
  const answers = toFormValues(record, {
    language: language.lang,
    nationalities: option.nationalities,
    industryList: option.industryList,
    occupationList: [...option.occupationList, ...option.selfEmploymentList],
    positionList: option.positionList,
    districtList: district.districtList,
    promoCodeAvailable: !!idv.promoCodeAvailable,
  })
  // Whether a visitor is an existing customer is found out later. New customers have all the forms of existing ones.
  const flow = isApplicantLoggedInSelector(state) ? RESUME_FLOW.ZOLVA : RESUME_FLOW.NORMAL
  const reachedForms = getAllowedForms(flow, record.stepName)
  return Object.fromEntries(
    Object.entries(answers)
      .map(([section, given]) => [APPLICATION_FORMS[section as keyof typeof answers], withoutUndefined(given)] as const)
      .filter(([form, values]) => reachedForms.has(form) && Object.keys(values).length > 0)
      .map(([form, values]) => [RESUME_TEMP_PREFIX + form, { values }]),
  )
}

const withoutUndefined = (values: object) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined))
