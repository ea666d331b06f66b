import { render } from '@/platform/testing/renderer'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import { NavigationContainer, StackActions, type ParamListBase } from '@react-navigation/native'
import { createElement } from 'react'
import { Provider } from 'react-redux'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { Repayment } from './Repayment'
import { getRepaymentInfoSuccess, getRepaymentSysConfigSuccess, isSettledSelector } from './repaymentSlice'

beforeAll(stopClock)

test("a repayment screen that closes doesn't clear the data of the one in front", async () => {
  const children = createElement(ScreenStack, { screens: [{ name: ROUTES.Repayment, getComponent: () => Repayment }] })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children })
  await render(createElement(Provider, { store, children: pages }))
  navigationRef.dispatch(StackActions.push(ROUTES.Repayment))
  await advanceTime(1000)
  store.dispatch(getRepaymentInfoSuccess({ data: [] }))
  store.dispatch(getRepaymentSysConfigSuccess([]))
  navigationRef.goBack()
  await advanceTime(1000)
  expect(isSettledSelector(store.getState())).toBe(true)
})
