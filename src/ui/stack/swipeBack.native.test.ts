import { draw } from '@/platform/testing/phoneViews'
import { screen } from '@/platform/testing/phoneLayout'
import { holdClock, pass, untilStill } from '@/platform/testing/phoneMotion'
import { drag } from '@/platform/testing/phoneTouch'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createElement } from 'react'
import { View } from 'react-native'
import { Provider } from 'react-redux'
import { getCurrentRouteName, navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { isIOS } from '../dimensions'
import { ScreenStack, swipeBack, type Screen } from './ScreenStack'

const Page = () => createElement(View, { style: { flex: 1 } })
const screens: Screen[] = [
  { name: 'ContactUs', getComponent: () => Page },
  { name: 'Notification', getComponent: () => Page, options: swipeBack },
]

test('an iPhone goes back by a swipe from its left edge; Android has its own', async () => {
  holdClock()
  const children = createElement(ScreenStack, { screens })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children })
  await draw(createElement(Provider, { store, children: pages }))
  await pass(1000)
  for (const [x, part, isBack] of [
    [5, 0.7, true],
    [60, 0.7, false],
    [5, 0.2, false],
    [5, 0.01, false],
  ] as const) {
    navigate('Notification')
    await pass(1000)
    await drag({ x, y: 300 }, { by: [part * screen.width, 8] })
    await untilStill()
    await pass(100)
    expect(getCurrentRouteName()).toBe(isIOS && isBack ? 'ContactUs' : 'Notification')
  }
})
