import { all, call, put, select } from 'typed-redux-saga'
import { callGateway } from '@/core/callGateway'
import { readCachedJson, SQLiteService, writeCache } from '@/core/content/sqliteService'
import type { Answer } from '@/core/gateway/answers'
import { CommonService } from '@/core/gateway/commonService'
import { languageSelector } from '@/core/language/languageSlice'
import { nonEmpty, fits, listOf, parseOrUndefined, validItemsOf, dictionaryOf, type Shape } from '@/core/shapes'
import { onLatest } from '@/core/sagaWatchers'
import { i18n, type LanguageCode } from '@/i18n/translator'
import type { Database } from '@/platform/database'
import { parseBranchDetail } from './branchDetail'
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
} from './optionSlice'
import { district, nationality } from './rows'

/** Starts the watcher that loads the districts. */
export function* rootDistrictSaga() {
  yield* onLatest(getDistrictList, getHkDistrictList)
}

/** Starts the watchers that load the lists for forms: occupations, banks, branches and nationalities. */
export function* rootOptionSaga() {
  yield* onLatest(getOptionList, getOccupationOption)
  yield* onLatest(getBankList, getAllBankModels)
  yield* onLatest(getBranches, getBranchesAction)
  yield* onLatest(getNationalities, getNationalitiesAction)
}

/** How long a running request is shared. A longer one may never end, so later callers start a new one. */
const SHARED_FOR_MS = 5000

/**
 * Returns a version of `request` whose callers share a running request. The start of the app, a change of the language
 * and several screens request the same lists.
 */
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
/** The gateway returns the bank names in the language of the request. */
const requestBanks = { en: shared(CommonService.getBankModel), tc: shared(CommonService.getBankModel) }
const requestBranches = shared(CommonService.getBranches)
const requestNationalities = shared(CommonService.getNationalities)

const cache = SQLiteService()

/** How to load a list that rarely changes, and how to cache it. */
type LastingList<Row, Arranged extends object> = {
  request: () => Promise<Answer<unknown[]>>
  row: Shape<Row>
  /** Converts the valid rows to the form in which the store and the cache have them. */
  arrange: (rows: Row[]) => Arranged
  /** The shape of what `arrange` returns. */
  arranged: Shape<Arranged>
  read: (db: Database) => Promise<{ value: string }[]>
  insert: (db: Database, content: { list: string }) => Promise<void>
}

const DISTRICTS: LastingList<District, DistrictList> = {
  request: requestDistricts,
  row: district,
  arrange: groupByArea,
  arranged: dictionaryOf(listOf(district)),
  read: cache.getDistricts,
  insert: cache.insertDistricts,
}
const NATIONALITIES: LastingList<Nationality, Nationality[]> = {
  request: requestNationalities,
  row: nationality,
  arrange: rows => rows,
  arranged: listOf(nationality),
  read: cache.getNationalities,
  insert: cache.insertNationalities,
}

/**
 * Returns a list that rarely changes, from the cache or the gateway. Undefined if it can't be loaded. It is cached
 * until the lender has new content, but only if all its rows are valid.
 */
function* loadLasting<Row, Arranged extends object>(list: LastingList<Row, Arranged>) {
  const cached = yield* call(readCachedJson<Arranged>, list.read, list.arranged)
  if (cached) return cached

  const answer = yield* callGateway(list.request, { overlay: false })
  const given = answer.outcome === 'good' ? answer.data : undefined
  const rows = parseOrUndefined(nonEmpty(validItemsOf(list.row)), given)
  if (!rows) return
  const arranged = list.arrange(rows)
  if (fits(listOf(list.row), given)) void writeCache(db => list.insert(db, { list: JSON.stringify(arranged) }))
  return arranged
}

/**
 * Loads the districts of Hong Kong into the store, from the cache or the gateway. A failed request shows no alert,
 * unless the phone is offline.
 */
export function* getHkDistrictList() {
  const districts = yield* loadLasting(DISTRICTS)
  yield* put(districts ? getDistrictListSuccess(districts) : getDistrictListFailure('NO_DISTRICTS'))
}

function groupByArea(districts: District[]) {
  const list: DistrictList = {}
  for (const district of districts) (list[district.areaCode] ??= []).push(district)
  return list
}

/**
 * Loads industries, occupations, positions and kinds of self-employment into the store. Does nothing if the store has
 * them already. Shows an alert if the HTTP request fails, but not if the lender refuses with status 200.
 */
export function* getOccupationOption() {
  const { industryList, occupationList, positionList } = yield* select(selectOptionState)
  if (industryList.length && occupationList.length && positionList.length) return
  const answer = yield* callGateway(requestOptions, { overlay: false })
  if (answer.outcome !== 'good') return yield* put(getOptionListFailure())
  const rows = answer.data
  const kindsOfWork = (type: string, parent: string | null) =>
    rows.filter(row => row.level === 2 && row.type === type && row.parent === parent)
  yield* all([
    put(getOptionListSuccess(rows)),
    put(setIndustryList(rows.filter(row => row.type === 'INDUSTRY'))),
    put(setOccupationList(kindsOfWork('OCCUPATION_EMPLOYED', null))),
    put(setPositionList(rows.filter(row => row.level === 3))),
    put(setSelfEmploymentList(kindsOfWork('OCCUPATION_SELF_EMPLOYED', 'S'))),
  ])
}

/**
 * Loads the banks into the store, in the app's language and with "Other" as the last. Does nothing if the store has
 * them already. Shows an alert if the HTTP request fails, but not if the lender refuses with status 200.
 */
export function* getAllBankModels() {
  if ((yield* select(bankListSelector)).length) return
  const language = yield* select(languageSelector)
  const answer = yield* callGateway(requestBanks[language], { overlay: false })
  // The language has changed, and the banks are requested again.
  if (language !== (yield* select(languageSelector))) return
  yield* put(answer.outcome === 'good' ? setBankList([...answer.data, otherBank()]) : getBankListFailure())
}

const otherBank = (): Bank => ({ bankCode: 'other', bankDesc: '', bankName: i18n.t('loanOffer:other'), swiftCode: '' })

/**
 * Loads the lender's branches into the store, in both languages. Does nothing if the store has them already. Shows an
 * alert if the HTTP request fails, but not if the lender refuses with status 200.
 */
export function* getBranchesAction() {
  const known = yield* select(branchesSelector)
  if (known.tc.length && known.en.length) return
  const answer = yield* callGateway(requestBranches, { overlay: false })
  if (answer.outcome !== 'good') return yield* put(getBranchesFailure())
  const branches = { en: withContacts('en', answer.data.en), tc: withContacts('tc', answer.data.tc) }
  yield* put(setBranches(branches))
  if (!branches.en.length || !branches.tc.length) yield* put(getBranchesFailure())
}

const withContacts = (language: LanguageCode, rows: BranchRow[] = []): Branch[] =>
  rows.map(row => ({ ...row, ...parseBranchDetail(row.branchDetail ?? '', language) }))

/**
 * Loads the nationalities into the store, from the cache or the gateway. Shows an alert if the HTTP request fails, but
 * not if the lender refuses with status 200.
 */
export function* getNationalitiesAction() {
  const nationalities = yield* loadLasting(NATIONALITIES)
  yield* put(nationalities ? setNationalities(nationalities) : getNationalitiesFailure())
}
