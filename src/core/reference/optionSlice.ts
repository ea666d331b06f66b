import { createSlice } from '@reduxjs/toolkit'
import { fieldSetter } from '@/core/fieldSetter'

/** An industry, an occupation, a position or a kind of self-employment. */
export type Option = {
  key: string
  /** In Traditional Chinese */
  val1: string
  /** In English */
  val2: string
  type: string
  level: number
  /** The key of the parent row. */
  parent: string | null
}

export type Bank = { bankCode: string; bankDesc: string; bankName: string; swiftCode: string }

/** A branch as the gateway sends it, in one language. */
export type BranchRow = {
  branchCode: string
  name: string
  address: string
  coordinate?: { lat: number; lng: number }
  district: 'hk' | 'kln' | 'nt'
  /** Phone, fax and opening hours in one text. */
  branchDetail?: string
}
export type BranchContact = { phone: string; fax: string; openingHours: { weekday: string; weekend: string } }
export type Branch = BranchRow & BranchContact
export type Branches = { en: Branch[]; tc: Branch[] }

export type Nationality = {
  value: string
  displayOrder?: number
  nameEn: string
  nameTc: string
  /** In Simplified Chinese, only for the search. */
  nameSc?: string
}

export type OptionState = {
  optionList: Option[]
  industryList: Option[]
  occupationList: Option[]
  positionList: Option[]
  selfEmploymentList: Option[]
  /** The last entry is "other bank". */
  bankList: Bank[]
  branches: Branches
  /** The last request failed, or returned no branches in at least one language. */
  areBranchesMissing?: boolean
  nationalities: Nationality[]
}

const optionState: OptionState = {
  optionList: [],
  industryList: [],
  occupationList: [],
  positionList: [],
  selfEmploymentList: [],
  bankList: [],
  branches: { en: [], tc: [] },
  nationalities: [],
}

const set = fieldSetter<OptionState>()

export const optionSlice = createSlice({
  name: 'option',
  initialState: optionState,
  reducers: {
    getOptionList() {},
    getOptionListSuccess: set('optionList'),
    getOptionListFailure() {},
    setIndustryList: set('industryList'),
    setOccupationList: set('occupationList'),
    setPositionList: set('positionList'),
    setSelfEmploymentList: set('selfEmploymentList'),

    getBankList() {},
    getBankListFailure() {},
    setBankList: set('bankList'),

    getBranches(state) {
      state.areBranchesMissing = false
    },
    getBranchesFailure(state) {
      state.areBranchesMissing = true
    },
    setBranches: set('branches'),

    /** Clears the banks and branches. A change of the language then loads them again. */
    resetOptions(state) {
      state.bankList = optionState.bankList
      state.branches = optionState.branches
    },

    getNationalities() {},
    getNationalitiesFailure() {},
    setNationalities: set('nationalities'),
  },
  selectors: {
    selectOptionState: state => state,
    industrySelector: state => state.industryList,
    occupationSelector: state => state.occupationList,
    positionSelector: state => state.positionList,
    selfEmploymentSelector: state => state.selfEmploymentList,
    bankListSelector: state => state.bankList,
    branchesSelector: state => state.branches,
    nationalitiesSelector: state => state.nationalities,
  },
})

export const {
  getOptionList,
  getOptionListSuccess,
  getOptionListFailure,
  setIndustryList,
  setOccupationList,
  setPositionList,
  setSelfEmploymentList,
  getBankList,
  getBankListFailure,
  setBankList,
  getBranches,
  getBranchesFailure,
  setBranches,
  resetOptions,
  getNationalities,
  getNationalitiesFailure,
  setNationalities,
} = optionSlice.actions

export const {
  selectOptionState,
  industrySelector,
  occupationSelector,
  positionSelector,
  selfEmploymentSelector,
  bankListSelector,
  branchesSelector,
  nationalitiesSelector,
} = optionSlice.selectors
