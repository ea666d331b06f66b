import { useEffect } from 'react'
import { iAMSmartFlowStatusSelector, iAMSmartFormInfoSelector } from '@/application/iamSmart/iAMSmartSlice'
import { handleOcrResult } from '@/application/idv/handleOcrResult'
import { formResponseSelector, selfieResponseSelector } from '@/application/idvSlice'
import { resumeFormIdSelector } from '@/application/resume/resumeApplicationSlice'
import { formatDate } from '@/core/helpers/formats'
import type { HkidInfo } from '@/core/records/application'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import { store, useAppSelector } from '@/core/store'
import { HKID_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'

const readForm = () => formStore.getState()[HKID_FORM]?.values ?? {}

/**
 * Returns the form's values from iAM Smart. Only Chinese names that were entered before stay. Whether the applicant is
 * a permanent resident has to be chosen, because iAM Smart doesn't know it.
 */
function toHkidInfo(profile: FormFillingRecord, current: HkidInfo): HkidInfo {
  const [idNum = '', checksum = ''] = profile.hkid?.split('-') ?? []
  return {
    englishSurname: profile.englishSurname ?? '',
    englishGivenName: profile.englishGivenName ?? '',
    chineseSurname: current.chineseSurname || profile.chineseSurname || '',
    chineseGivenName: current.chineseGivenName || profile.chineseGivenName || '',
    dob: profile.dob ? formatDate(profile.dob) : undefined,
    hkid: profile.hkid ? { idNum, checksum } : undefined,
    gender: profile.gender ?? '',
    permResident: '',
  }
}

/**
 * Fills in the identity card form with the data from iAM Smart or from the photo of the card. Does nothing once the
 * lender has saved the application, so that the applicant's answers stay.
 */
export function usePrefillIdentityCard() {
  const isIamSmart = useAppSelector(iAMSmartFlowStatusSelector)
  const profile = useAppSelector(iAMSmartFormInfoSelector)
  const card = useAppSelector(selfieResponseSelector)
  const number = profile?.hkid
  useEffect(() => {
    const state = store.getState()
    if (resumeFormIdSelector(state) || formResponseSelector(state)?.formId) return
    const info = iAMSmartFormInfoSelector(state)
    const data = isIamSmart ? info && toHkidInfo(info, readForm()) : handleOcrResult(card, readForm())
    if (data) formStore.dispatch({ type: 'UPDATE_VALUES', payload: { id: HKID_FORM, data } })
  }, [isIamSmart, number, card])
}
