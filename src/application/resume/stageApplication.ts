import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { setApplicant } from '@/application/customer/customerSlice'
import { updateTempIAMSmartFlowStatus, updateTempIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { mapBackendToBulkPayload } from '@/core/helpers/resumeForms'
import type { ResumeApplicationRecord } from '@/core/records/resume'
import { store, type RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { RESUME_FLOW, RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import { lengthenAddress } from '@/forms/address/shortenAddress'
import { BULK_UPDATE_FORMS, DROP_RESUME_FORMS, formStore } from '@/forms/formStore'
import {
  updateResumeAppCreatedDate,
  updateResumeAppEcoTrxId,
  updateResumeAppExpiryDate,
  updateResumeFormId,
  updateResumeScreenName,
} from './resumeApplicationSlice'

/** Which sections the applicant's application has. */
export function resumeFlowSelector(state: Pick<RootState, 'zolva' | 'customer'>) {
  if (isAccountHolderSelector(state)) return RESUME_FLOW.ZOLVA
  return state.customer.customerType === CUSTOMER_TYPE.EXISTING ? RESUME_FLOW.EXISTING : RESUME_FLOW.NORMAL
}

/** The lender keeps addresses in short. */
const withWholeWords = (record: ResumeApplicationRecord): ResumeApplicationRecord => ({
  ...record,
  residentialBlock: lengthenAddress(record.residentialBlock),
  residentialBuilding: lengthenAddress(record.residentialBuilding),
  residentialStreet: lengthenAddress(record.residentialStreet),
  officeBlock: lengthenAddress(record.officeBlock),
  officeBuilding: lengthenAddress(record.officeBuilding),
  officeStreet: lengthenAddress(record.officeStreet),
})

/**
 * Lays a found application ready for the summary. It stands beside whatever is in the forms, until the applicant goes on
 * with it. What was laid ready before may be another person's, and goes.
 */
export function stageApplication(record: ResumeApplicationRecord, otherFormId?: string) {
  const { isIAMSmartFlow = false, formFillingResponse: profile } = record
  const isFilled = !!profile?.hkid
  store.dispatch(updateTempIAMSmartFormInfo(isFilled ? profile : {}))
  store.dispatch(updateTempIAMSmartFlowStatus(isFilled && isIAMSmartFlow))

  store.dispatch(updateResumeFormId(record.formId || otherFormId))
  store.dispatch(updateResumeAppExpiryDate(record.resumeAppExpiryDate))
  store.dispatch(updateResumeAppCreatedDate(record.createdDate))
  store.dispatch(updateResumeAppEcoTrxId(record.ecoTrxId))
  store.dispatch(updateResumeScreenName(record.stepName))
  store.dispatch(setApplicant(`${record.customerId}${record.mobile}`))

  const { option, district, language, idv, ...state } = store.getState()
  const forms = mapBackendToBulkPayload(withWholeWords(record), {
    // Who else is a customer already shows later, and has no more forms than a newcomer.
    flow: isAccountHolderSelector(state) ? RESUME_FLOW.ZOLVA : RESUME_FLOW.NORMAL,
    language: language.lang,
    nationalities: option.nationalities,
    industryList: option.industryList,
    occupationList: [...option.occupationList, ...option.selfEmploymentList],
    positionList: option.positionList,
    districtList: district.districtList,
    promoCodeAvailable: !!idv.promoCodeAvailable,
  })
  formStore.dispatch({ type: DROP_RESUME_FORMS, payload: { prefix: RESUME_TEMP_PREFIX } })
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: forms })
}
