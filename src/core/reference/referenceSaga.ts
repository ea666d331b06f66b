import { all, call, put, select } from 'typed-redux-saga'
import { listIn } from '@/core/content/replies'
import { readCachedJson, SQLiteService, writeCache } from '@/core/content/sqliteService'
import { CommonService } from '@/core/gateway/commonService'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { languageSelector } from '@/core/language/languageSlice'
import { onLatest } from '@/core/workflow'
import { i18n, type LanguageCode } from '@/i18n/translator'
import { readBranchDetail } from './branchDetail'
import {
  getDistrictList,
  getDistrictListFailure,
  getDistrictListSuccess,
  type District,
  type DistrictList,
} from './districtSlice'
import {
  bankListSelector,
  branchesSelector,
  getBankList,
  getBankListFailure,
  getBranches,
  getBranchesFailure,
  getNationalities,
  getNationalitiesFailure,
  getOptionList,
  getOptionListFailure,
  getOptionListSuccess,
  selectOptionState,
  setBankList,
  setBranches,
  setIndustryList,
  setNationalities,
  setOccupationList,
  setPositionList,
  setSelfEmploymentList,
  type Bank,
  type Branch,
  type BranchRow,
  type Nationality,
  type Option,
} from './optionSlice'

export function* rootDistrictSaga() {
  yield* onLatest(getDistrictList, getHkDistrictList)
}

export function* rootOptionSaga() {
  yield* onLatest(getOptionList, getOccupationOption)
  yield* onLatest(getBankList, getAllBankModels)
  yield* onLatest(getBranches, getBranchesAction)
  yield* onLatest(getNationalities, getNationalitiesAction)
}

/** A request that takes longer may never end, and whoever asks then had better ask anew. */
const SHARED_FOR_MS = 5000

/** Start-up, the language switch and the screens ask for the same lists: who asks meanwhile shares the answer. */
function shared<Answer>(request: () => Promise<Answer>) {
  let last: { answer: Promise<Answer>; time: number } | undefined
  return () => {
    if (last && Date.now() - last.time < SHARED_FOR_MS) return last.answer
    const current = { answer: request(), time: Date.now() }
    const forget = () => void (last === current && (last = undefined))
    current.answer.then(forget, forget)
    last = current
    return current.answer
  }
}
const requestDistricts = shared(CommonService.getDistricts)
const requestOptions = shared(CommonService.getOccupationOption)
/** The gateway names the banks in the language of the request. */
const requestBanks = { en: shared(CommonService.getBankModel), tc: shared(CommonService.getBankModel) }
const requestBranches = shared(CommonService.getBranches)
const requestNationalities = shared(CommonService.getNationalities)

export function* getHkDistrictList() {
  try {
    const cached = yield* call(readCachedJson<DistrictList>, SQLiteService().getDistricts)
    if (cached) {
      yield* put(getDistrictListSuccess(cached))
      return
    }
    const districts = listIn<District>(yield* call(requestDistricts))
    if (!districts) return
    const list = groupByArea(districts)
    yield* put(getDistrictListSuccess(list))
    if (districts.length) writeCache(db => SQLiteService().insertDistricts(db, { list: JSON.stringify(list) }))
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getDistrictListFailure(error))
  }
}

function groupByArea(districts: District[]) {
  const list: DistrictList = {}
  for (const district of districts) (list[district.areaCode] ??= []).push(district)
  return list
}

export function* getOccupationOption() {
  try {
    const { industryList, occupationList, positionList } = yield* select(selectOptionState)
    if (industryList.length && occupationList.length && positionList.length) return
    const rows = listIn<Option>(yield* call(requestOptions))
    if (!rows) return
    const kindsOfWork = (type: string, parent: string | null) =>
      rows.filter(row => row.level === 2 && row.type === type && row.parent === parent)
    yield* all([
      put(getOptionListSuccess(rows)),
      put(setIndustryList(rows.filter(row => row.type === 'INDUSTRY'))),
      put(setOccupationList(kindsOfWork('OCCUPATION_EMPLOYED', null))),
      put(setPositionList(rows.filter(row => row.level === 3))),
      put(setSelfEmploymentList(kindsOfWork('OCCUPATION_SELF_EMPLOYED', 'S'))),
    ])
  } catch {
    yield* put(getOptionListFailure())
  }
}

export function* getAllBankModels() {
  try {
    if ((yield* select(bankListSelector)).length) return
    const language = yield* select(languageSelector)
    const banks = listIn<Bank>(yield* call(requestBanks[language]))
    // After a change of language the banks are asked for again.
    if (banks && language === (yield* select(languageSelector))) yield* put(setBankList([...banks, otherBank()]))
  } catch {
    yield* put(getBankListFailure())
  }
}

const otherBank = (): Bank => ({ bankCode: 'other', bankDesc: '', bankName: i18n.t('loanOffer:other'), swiftCode: '' })

export function* getBranchesAction() {
  try {
    const known = yield* select(branchesSelector)
    if (known.tc.length && known.en.length) return
    const reply = yield* call(requestBranches)
    if (reply.status !== 200) return
    const { en, tc } = reply.data.data as Partial<Record<LanguageCode, BranchRow[]>>
    yield* put(setBranches({ en: withContacts('en', en), tc: withContacts('tc', tc) }))
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getBranchesFailure())
  }
}

const withContacts = (language: LanguageCode, rows?: BranchRow[] | null): Branch[] =>
  (rows ?? []).map(row => ({ ...row, ...readBranchDetail(row.branchDetail ?? '', language) }))

export function* getNationalitiesAction() {
  try {
    const cached = yield* call(readCachedJson<Nationality[]>, SQLiteService().getNationalities)
    if (cached) {
      yield* put(setNationalities(cached))
      return
    }
    const list = listIn<Nationality>(yield* call(requestNationalities))
    if (!list) return
    yield* put(setNationalities(list))
    if (list.length) writeCache(db => SQLiteService().insertNationalities(db, { list: JSON.stringify(list) }))
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getNationalitiesFailure())
  }
}
