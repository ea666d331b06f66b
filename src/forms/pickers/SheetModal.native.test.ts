import { render, getAllViews } from '@/platform/testing/renderer'
import { getFrameOnScreen, screen } from '@/platform/testing/layout'
import { stopClock, advanceTime, waitForRendering } from '@/platform/testing/timeAndAnimations'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createElement, useState } from 'react'
import { View } from 'react-native'
import { goBack, navigate, navigationRef } from '@/core/navigation'
import { popUp, ScreenStack, type Screen } from '@/ui/stack/ScreenStack'
import { SheetModal } from './SheetModal'

const HEIGHT = 300
let setOpen: (isOpen: boolean) => void

function Page() {
  const [isOpen, set] = useState(false)
  setOpen = set
  const children = createElement(View, { accessibilityLabel: 'Rows', style: { height: HEIGHT } })
  const sheet = createElement(SheetModal, { label: 'Sheet', isOpen, onClose() {}, children })
  return createElement(View, { style: { marginTop: 100 } }, sheet)
}
const screens: Screen[] = [
  { name: 'ContactUs', getComponent: () => Page },
  { name: 'AlertPopUp', getComponent: () => View, ...popUp },
]
const rows = () => getAllViews().find(({ props }) => props?.accessibilityLabel === 'Rows')

test('a sheet that an alert covers while it opens is in its place afterwards, and can be closed', async () => {
  stopClock()
  const children = createElement(ScreenStack, { screens })
  await render(createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children }))
  await advanceTime(1000)
  for (const openFor of [0, 50, 200]) {
    setOpen(true)
    await waitForRendering()
    await advanceTime(openFor)
    navigate('AlertPopUp')
    await advanceTime(1000)
    expect(rows()).toBeUndefined()
    goBack()
    await advanceTime(1000)
    expect(getFrameOnScreen(rows()!).y).toBe(screen.height - HEIGHT)
    setOpen(false)
    await advanceTime(1000)
    expect(rows()).toBeUndefined()
  }
})
