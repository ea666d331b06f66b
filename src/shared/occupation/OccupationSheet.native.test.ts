import { readAloud } from '@/platform/testing/phoneVoice'
import { drawnAlone, draw, everyView } from '@/platform/testing/phoneViews'
import { handOn, isField } from '@/platform/testing/phoneTyping'
import { createElement } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { setIndustryList } from '@/core/reference/optionSlice'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { PhoneRoot } from '@/platform/PhoneRoot'
import { OccupationSheet } from './OccupationSheet'

test('finds an English industry, because the keyboard of the phone capitalises the search text', async () => {
  i18n.changeLanguage('en')
  const row = { val1: '', type: 'INDUSTRY', level: 1, parent: null }
  const industries = [
    { ...row, key: '1', val2: 'Banking & Finance' },
    { ...row, key: '2', val2: 'Food & Beverage' },
  ]
  store.dispatch(setIndustryList(industries))
  const sheet = createElement(OccupationSheet, { onFinish: () => {} })
  const children = createElement(SafeAreaProvider, { initialMetrics: initialWindowMetrics }, sheet)
  await draw(createElement(PhoneRoot, null, createElement(Provider, { store, children })))
  const search = handOn(everyView(drawnAlone()).find(isField)!)
  await search.touch()
  await search.type('food & bev')
  expect(search.text).toBe('Food & Bev')
  const industriesHeard = readAloud().filter(words => /Banking|Beverage/.test(words))
  expect(industriesHeard).toEqual([expect.stringContaining('Food & Beverage')])
})
