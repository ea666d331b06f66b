import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { ResumeApplicationRecord } from '@/application/saving/fromLender'
import { fieldSetter } from '@/core/fieldSetter'
import type { RESUME_APPLICATION_FLOW } from '@/core/tables/resume'
import type { ResumeStatus } from './marker'

export type ResumeRequest = {
  body: {
    /** With a hyphen before the check character. */
    custId: string
    mobileNo: string
    countryCode: string
    /** Proves the mobile number. */
    token: string
    /** The application that was just saved, which is not the one looked for. */
    skipFormId?: string
  }
  /** The customer has not asked for it, and reads nothing of a failure. */
  silent?: boolean
  resumeSuccessCallback?: (answer: { data: ResumeApplicationRecord }) => void
  /** "failed": the call came to nothing, and the customer has read why. */
  resumeFailureCallback?: (reason: 'none' | 'refused' | 'failed') => void
}

/** An unfinished application, from finding it until the customer goes on with it. */
export type ResumeApplicationState = {
  resumeApplStatus?: ResumeStatus
  resumeApplicationData?: ResumeApplicationRecord
  /** The route of the step to go on at. */
  resumeScreenName?: string
  resumeFormId?: string
  /** For how many days an application can be resumed. */
  resumeExpiryDays?: number
  /** How the resume began. */
  resumeFlowType?: keyof typeof RESUME_APPLICATION_FLOW
  /** From a resume link: what `makeResumeKey` gives for whoever may follow it. */
  resumeDeeplinkHashValue?: string
  resumeAppExpiryDate?: string
  resumeAppEcoTrxId?: string | null
  resumeAppCreatedDate?: string
  isResumeAppEnabled?: boolean
}

const resumeApplicationState: ResumeApplicationState = {}

const set = fieldSetter<ResumeApplicationState>()

export const resumeApplicationSlice = createSlice({
  name: 'resumeApplication',
  initialState: resumeApplicationState,
  reducers: {
    updateResumeStatus: set('resumeApplStatus'),
    getResumeApplicationData(_state, _action: PayloadAction<ResumeRequest>) {},
    getResumeApplicationDataSuccess: set('resumeApplicationData'),
    getResumeApplicationDataFailure(state) {
      state.resumeApplicationData = undefined
    },
    /** The next application on this phone must not go on under the form of this one. */
    forgetResumeData: ({ resumeApplStatus, resumeExpiryDays, isResumeAppEnabled }) => ({
      resumeApplStatus,
      resumeExpiryDays,
      isResumeAppEnabled,
    }),
    updateResumeScreenName: set('resumeScreenName'),
    updateResumeFormId: set('resumeFormId'),
    getResumeExpiryDays() {},
    updateResumeExpiryDays: set('resumeExpiryDays'),
    updateResumeFlowType: set('resumeFlowType'),
    updateResumeDeepLinkHashValue: set('resumeDeeplinkHashValue'),
    updateResumeAppExpiryDate: set('resumeAppExpiryDate'),
    updateResumeAppCreatedDate: set('resumeAppCreatedDate'),
    updateResumeAppEcoTrxId: set('resumeAppEcoTrxId'),
    updateIsResumeAppEnabled: set('isResumeAppEnabled'),
  },
  selectors: {
    resumeApplicationStatusSelector: state => state.resumeApplStatus,
    resumeScreenNameSelector: state => state.resumeScreenName,
    resumeFormIdSelector: state => state.resumeFormId,
    resumeExpiryDaysSelector: state => state.resumeExpiryDays,
    resumeAppEcoTrxIdSelector: state => state.resumeAppEcoTrxId,
    isResumeAppEnabledSelector: state => state.isResumeAppEnabled,
  },
})

export const {
  updateResumeStatus,
  getResumeApplicationData,
  getResumeApplicationDataSuccess,
  getResumeApplicationDataFailure,
  forgetResumeData,
  updateResumeScreenName,
  updateResumeFormId,
  getResumeExpiryDays,
  updateResumeExpiryDays,
  updateResumeFlowType,
  updateResumeDeepLinkHashValue,
  updateResumeAppExpiryDate,
  updateResumeAppCreatedDate,
  updateResumeAppEcoTrxId,
  updateIsResumeAppEnabled,
} = resumeApplicationSlice.actions

export const {
  resumeApplicationStatusSelector,
  resumeScreenNameSelector,
  resumeFormIdSelector,
  resumeExpiryDaysSelector,
  resumeAppEcoTrxIdSelector,
  isResumeAppEnabledSelector,
} = resumeApplicationSlice.selectors
