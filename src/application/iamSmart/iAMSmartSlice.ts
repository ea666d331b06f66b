import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { FormFillingRecord } from '@/core/records/iamSmart'

export type IAMSmartState = {
  isAppInstalled: boolean
  /** The applicant uses iAM Smart to prove their identity and to fill in the application. */
  isIAMSmartFlow: boolean
  /** The applicant's personal data from iAM Smart. */
  iAMSmartFormInfo?: FormFillingRecord
  /** The lender has disabled iAM Smart, or didn't answer when asked. */
  isIAMSmartDisabled: boolean
  /** Like `isIAMSmartFlow`, for a staged application that the applicant hasn't resumed yet. */
  tempIAMSmartFlow: boolean
  /** Like `iAMSmartFormInfo`, for a staged application that the applicant hasn't resumed yet. */
  tempIAMSmartFormInfo?: FormFillingRecord
}

export const iAMSmartState: IAMSmartState = {
  isAppInstalled: false,
  isIAMSmartFlow: false,
  iAMSmartFormInfo: undefined,
  isIAMSmartDisabled: false,
  tempIAMSmartFlow: false,
  tempIAMSmartFormInfo: undefined,
}

const set = fieldSetter<IAMSmartState>()

export const iAMSmartSlice = createSlice({
  name: 'iAMSmart',
  initialState: iAMSmartState,
  reducers: {
    updateIAMSmartInstalledStatus: set('isAppInstalled'),
    updateIAMSmartFlowStatus: set('isIAMSmartFlow'),
    /** Changes the given fields of the profile. `FormFillingEmptySet` clears them all. */
    updateIAMSmartFormInfo(state, { payload }: PayloadAction<FormFillingRecord>) {
      state.iAMSmartFormInfo = { ...state.iAMSmartFormInfo, ...payload }
    },
    getIAMSmartFormInfoSuccess: set('iAMSmartFormInfo'),
    getIAMSmartFormInfoFailure() {},
    updateIAMSmartDisabledStatus: set('isIAMSmartDisabled'),
    updateTempIAMSmartFlowStatus: set('tempIAMSmartFlow'),
    /** Replaces the whole profile, because the earlier one may be another person's. */
    updateTempIAMSmartFormInfo: set('tempIAMSmartFormInfo'),

    // These start a saga.
    IAMSmartDisabledStatus() {},
    IAMSmartRetakeIdvFinished() {},
  },
  selectors: {
    iAMSmartAppInstalledSelector: state => state.isAppInstalled,
    iAMSmartFlowStatusSelector: state => state.isIAMSmartFlow,
    iAMSmartFormInfoSelector: state => state.iAMSmartFormInfo,
    iAMSmartDisabledStatusSelector: state => state.isIAMSmartDisabled,
    tempIAMSmartFlowStatusSelector: state => state.tempIAMSmartFlow,
    tempIAMSmartFormInfoSelector: state => state.tempIAMSmartFormInfo,
  },
})

export const {
  updateIAMSmartInstalledStatus,
  updateIAMSmartFlowStatus,
  updateIAMSmartFormInfo,
  getIAMSmartFormInfoSuccess,
  getIAMSmartFormInfoFailure,
  updateIAMSmartDisabledStatus,
  updateTempIAMSmartFlowStatus,
  updateTempIAMSmartFormInfo,
  IAMSmartDisabledStatus,
  IAMSmartRetakeIdvFinished,
} = iAMSmartSlice.actions

export const {
  iAMSmartAppInstalledSelector,
  iAMSmartFlowStatusSelector,
  iAMSmartFormInfoSelector,
  iAMSmartDisabledStatusSelector,
  tempIAMSmartFlowStatusSelector,
  tempIAMSmartFormInfoSelector,
} = iAMSmartSlice.selectors
