import { render } from '@/platform/testing/renderer'
import { advanceTime, stopClock } from '@/platform/testing/timeAndAnimations'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createElement } from 'react'
import { Provider } from 'react-redux'
import { setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { isInboxMissingSelector } from '@/core/appSlice'
import { goBack, navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { clearDataAfter } from '@/shared/flow/clearDataAfter'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { Notification } from './Notification'

beforeAll(stopClock)

test('the inbox of a visitor loads again after a login and a logout on another screen', async () => {
  const screens = [
    { name: ROUTES.Notification, getComponent: () => Notification },
    { name: ROUTES.ContactUs, getComponent: () => () => null },
  ]
  const children = createElement(ScreenStack, { screens })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children })
  await render(createElement(Provider, { store, children: pages }))
  expect(isInboxMissingSelector(store.getState())).toBe(false)

  navigate(ROUTES.ContactUs)
  await advanceTime(1000)
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token', username: 'active' }))
  await advanceTime(1000)
  store.dispatch(setZolvaLogoutSuccess())
  clearDataAfter('logout')
  expect(isInboxMissingSelector(store.getState())).toBe(true)
  goBack()
  await advanceTime(1000)
  expect(isInboxMissingSelector(store.getState())).toBe(false)
})
