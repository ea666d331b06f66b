import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

export type District = {
  /** "NT", "KL" or "HK" */
  areaCode: string
  districtCode: string
  districtDescriptionEng: string
  districtDescriptionChi: string
}
/** Districts by area code. */
export type DistrictList = Record<string, District[]>

type DistrictState = { districtList: DistrictList }
const districtState: DistrictState = { districtList: {} }

export const districtSlice = createSlice({
  name: 'district',
  initialState: districtState,
  reducers: {
    getDistrictList() {},
    getDistrictListSuccess(state, { payload }: PayloadAction<DistrictList>) {
      state.districtList = payload
    },
    getDistrictListFailure(_state, _error: PayloadAction<unknown>) {},
  },
  selectors: {
    districtListSelector: state => state.districtList,
  },
})

export const { getDistrictList, getDistrictListSuccess, getDistrictListFailure } = districtSlice.actions
export const { districtListSelector } = districtSlice.selectors
