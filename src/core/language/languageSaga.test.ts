import { loadingSelector } from '@/core/appSlice'
import { getMediaFileSuccess } from '@/core/content/cmsSlice'
import {
  waitForAnswers,
  getCallsTo,
  eventually,
  startContentSagas,
  changeAnswers,
} from '@/core/content/testing/gatewaySetup'
import { getBankList } from '@/core/reference/optionSlice'
import { i18n } from '@/i18n/translator'
import { holdOverlay } from '@/core/overlay'
import { store as appStore } from '@/core/store'
import { changeLanguage } from './languageSlice'
import { LANGUAGE_OVERLAY } from './switchLanguage'

const isOverlayVisible = () => loadingSelector(appStore.getState())
const terms = (store: ReturnType<typeof startContentSagas>) => store.getState().cms.languageJson.APP_USAGE_TNC

async function startInLanguage(language: 'en' | 'tc') {
  const store = startContentSagas()
  store.dispatch(changeLanguage(language))
  await eventually(() => expect(store.getState().option.bankList).not.toEqual([]))
  return store
}

test('a change of the language loads texts, branches and banks again, and removes the files', async () => {
  const store = await startInLanguage('tc')
  const chinese = { terms: terms(store), banks: store.getState().option.bankList }
  store.dispatch(getMediaFileSuccess({ 'PRIVACY_POLICY@PDF': 'old' }))
  holdOverlay(LANGUAGE_OVERLAY)
  store.dispatch(changeLanguage('en'))

  await eventually(() => expect(isOverlayVisible()).toBe(false))
  expect(i18n.languages[0]).toBe('en')
  expect(terms(store)).toBeTruthy()
  expect(terms(store)).not.toBe(chinese.terms)
  expect(store.getState().cms.mediaList).toEqual([])
  await eventually(() => expect(store.getState().option.bankList.at(-1)?.bankName).toBe('Other'))
  expect(store.getState().option.bankList).toHaveLength(chinese.banks.length)
  await eventually(() => expect(store.getState().option.branches.en).not.toEqual([]))
})

test('ignores texts and banks in the old language that arrive after the change', async () => {
  const answer = changeAnswers({ held: true, times: 1 }, 'media/getzh_hkJson', 'api/common/getAllBankModels')
  const store = startContentSagas()
  store.dispatch(changeLanguage('tc'))
  store.dispatch(getBankList())
  await eventually(() => expect([...getCallsTo('getzh_hkJson'), ...getCallsTo('getAllBankModels')]).toHaveLength(2))
  store.dispatch(changeLanguage('en'))
  await eventually(() => expect(store.getState().option.bankList).not.toEqual([]))
  const english = { terms: terms(store), banks: store.getState().option.bankList }
  expect(english.banks.at(-1)?.bankName).toBe('Other')

  answer()
  await waitForAnswers()
  await eventually(() => expect(isOverlayVisible()).toBe(false))
  expect({ terms: terms(store), banks: store.getState().option.bankList }).toEqual(english)
})

test('changes the language without the gateway too, and keeps the old texts of the lender', async () => {
  const store = await startInLanguage('tc')
  const chinese = terms(store)
  changeAnswers({ status: 503 }, '*')
  holdOverlay(LANGUAGE_OVERLAY)
  store.dispatch(changeLanguage('en'))

  await eventually(() => expect(isOverlayVisible()).toBe(false))
  expect(store.getState().language.lang).toBe('en')
  expect(i18n.languages[0]).toBe('en')
  expect(terms(store)).toBe(chinese)
})
