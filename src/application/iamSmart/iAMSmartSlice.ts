import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'
import type { FormFillingRecord } from '@/core/records/iamSmart'

export type IAMSmartState = {
  isAppInstalled: boolean
  /** The identity details of the running application come from iAM Smart. */
  isIAMSmartFlow: boolean
  iAMSmartFormInfo?: FormFillingRecord
  isIAMSmartDisabled: boolean
  /** The same two of an application that is being resumed, until the customer goes on with it. */
  tempIAMSmartFlow: boolean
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
    /** Changes the given fields. FormFillingEmptySet clears them all. */
    updateIAMSmartFormInfo(state, { payload }: PayloadAction<FormFillingRecord>) {
      state.iAMSmartFormInfo = { ...state.iAMSmartFormInfo, ...payload }
    },
    getIAMSmartFormInfoSuccess: set('iAMSmartFormInfo'),
    getIAMSmartFormInfoFailure() {},
    updateIAMSmartDisabledStatus: set('isIAMSmartDisabled'),
    updateTempIAMSmartFlowStatus: set('tempIAMSmartFlow'),
    /** Takes the place of the earlier record, which may be another person's. */
    updateTempIAMSmartFormInfo: set('tempIAMSmartFormInfo'),

    // These wake the workflow.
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
