import { scrollToEnd } from '@/platform/testing/screenReaderInput'
import { setScreenSize } from '@/platform/testing/layout'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import { render } from '@/platform/testing/renderer'
import { getAnnouncements } from '@/platform/testing/screenReader'
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { createElement } from 'react'
import { Provider } from 'react-redux'
import * as terms from '@/core/content/terms'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { AppUsage } from './AppUsage'

const APP_USAGE_TNC = Array.from({ length: 12 }, (_, index) => `<p>Promise ${index}</p>`).join('')
const page = { isFocused: () => true, addListener: () => () => {}, setOptions: () => {} }
const route = { key: 'usage', name: 'AppUsageScreen' }

beforeAll(() => {
  stopClock()
  i18n.changeLanguage('en')
  jest.spyOn(terms, 'termTextsSelector').mockReturnValue({ APP_USAGE_TNC })
})

test('shows the agree button to a screen reader at the end of the terms, on screens of any height', async () => {
  for (let height = 600; height < 680; height += 8) {
    setScreenSize([1170, height * 3, 3])
    const onRoute = createElement(NavigationRouteContext.Provider, { value: route }, createElement(AppUsage))
    const onPage = createElement(NavigationContext.Provider, { value: page as never }, onRoute)
    await render(createElement(Provider, { store, children: onPage }))
    await advanceTime(500)
    await scrollToEnd()
    expect([height, ...getAnnouncements()]).toContain('I Agree, button')
  }
})
