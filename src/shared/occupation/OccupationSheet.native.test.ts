import { getAnnouncements } from '@/platform/testing/screenReader'
import { getRenderedViews, render, getAllViews } from '@/platform/testing/renderer'
import { controlTextField, isTextField } from '@/platform/testing/textFields'
import { createElement } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { setIndustryList } from '@/core/reference/optionSlice'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { PlatformProviders } from '@/platform/PlatformProviders'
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
  await render(createElement(PlatformProviders, null, createElement(Provider, { store, children })))
  const search = controlTextField(getAllViews(getRenderedViews()).find(isTextField)!)
  await search.focus()
  await search.type('food & bev')
  expect(search.text).toBe('Food & Bev')
  const industriesHeard = getAnnouncements().filter(words => /Banking|Beverage/.test(words))
  expect(industriesHeard).toEqual([expect.stringContaining('Food & Beverage')])
})
