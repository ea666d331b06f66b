import { render } from '@/platform/testing/renderer'
import { screen } from '@/platform/testing/layout'
import { stopClock, advanceTime, waitForAnimations } from '@/platform/testing/timeAndAnimations'
import { drag } from '@/platform/testing/fingers'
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

test('a long swipe from the left edge goes back on iOS, and does nothing on Android', async () => {
  stopClock()
  const children = createElement(ScreenStack, { screens })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children })
  await render(createElement(Provider, { store, children: pages }))
  await advanceTime(1000)
  for (const [x, part, isBack] of [
    [5, 0.7, true],
    [60, 0.7, false],
    [5, 0.2, false],
    [5, 0.01, false],
  ] as const) {
    navigate('Notification')
    await advanceTime(1000)
    await drag({ x, y: 300 }, { by: [part * screen.width, 8] })
    await waitForAnimations()
    await advanceTime(100)
    expect(getCurrentRouteName()).toBe(isIOS && isBack ? 'ContactUs' : 'Notification')
  }
})
