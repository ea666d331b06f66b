import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { ResumeApplicationRecord } from '@/application/saving/toFormValues'
import { fieldSetter } from '@/core/fieldSetter'
import type { RESUME_APPLICATION_FLOW } from '@/core/tables/resume'
import type { ResumeStatus } from './resumeStatus'

export type ResumeRequest = {
  body: {
    /** With a hyphen before the check character. */
    custId: string
    mobileNo: string
    countryCode: string
    /** The token of a one-time password. It proves the mobile number. */
    token: string
    /** The form id of the application that was just saved. The lender then looks only for others. */
    skipFormId?: string
  }
  /** The customer hasn't asked for this, so a failure shows no alert, except that the phone is offline. */
  silent?: boolean
  resumeSuccessCallback?: (answer: { data: ResumeApplicationRecord }) => void
  /**
   * `none`: there is no unfinished application. `refused`: the lender has rejected the request. `failed`: the request
   * has failed, which an alert has shown unless `silent` is true.
   */
  resumeFailureCallback?: (reason: 'none' | 'refused' | 'failed') => void
}

/** The unfinished application that this phone remembers, and the one that was found at the lender. */
export type ResumeApplicationState = {
  /** What this phone remembers of the unfinished application that was saved last. */
  resumeApplStatus?: ResumeStatus
  /** The unfinished application as the lender returned it. */
  resumeApplicationData?: ResumeApplicationRecord
  /** The name of the step where the applicant stopped. */
  resumeScreenName?: string
  resumeFormId?: string
  /** For how many days an application can be resumed. */
  resumeExpiryDays?: number
  /** How the customer came to the unfinished application, such as by a link. */
  resumeFlowType?: keyof typeof RESUME_APPLICATION_FLOW
  /** From a link to an unfinished application: the `hashApplicant` of the only applicant who may resume it. */
  resumeDeeplinkHashValue?: string
  resumeAppExpiryDate?: string
  resumeAppEcoTrxId?: string | null
  resumeAppCreatedDate?: string
  /** Whether the lender allows resuming. Undefined until the request for it has ended, and false if that failed. */
  isResumeAppEnabled?: boolean
}

const resumeApplicationState: ResumeApplicationState = {}

const set = fieldSetter<ResumeApplicationState>()

export const resumeApplicationSlice = createSlice({
  name: 'resumeApplication',
  initialState: resumeApplicationState,
  reducers: {
    updateResumeStatus: set('resumeApplStatus'),
    /** Starts the saga that requests the applicant's unfinished application. */
    getResumeApplicationData(_state, _action: PayloadAction<ResumeRequest>) {},
    getResumeApplicationDataSuccess: set('resumeApplicationData'),
    getResumeApplicationDataFailure(state) {
      state.resumeApplicationData = undefined
    },
    /**
     * Clears the found application, so that the next one on this phone isn't saved under its form id. What the phone
     * remembers stays.
     */
    forgetResumeData: ({ resumeApplStatus, resumeExpiryDays, isResumeAppEnabled }) => ({
      resumeApplStatus,
      resumeExpiryDays,
      isResumeAppEnabled,
    }),
    updateResumeScreenName: set('resumeScreenName'),
    updateResumeFormId: set('resumeFormId'),
    /** Starts the saga that requests whether applications can be resumed, and for how many days. */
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
