import { getSurfaceText, stopSurface, waitUntil } from '@/platform/testing/renderer'
import { createElement, useEffect, useState } from 'react'
import { AppRegistry, Text } from 'react-native'
import { OneWindow } from './OneWindow'

const happened: string[] = []
let breakDown = () => {}

function Page({ window }: { window: number }) {
  const [isBroken, setBroken] = useState(false)
  useEffect(() => {
    breakDown = () => setBroken(true)
    happened.push(`begins in ${window}`)
    return () => void happened.push(`leaves ${window}`)
  }, [window])
  if (isBroken) throw new Error('No boundary stands around it')
  return createElement(Text, null, `Window ${window}`)
}

AppRegistry.registerComponent('Pages', () => ({ window }: { window: number }) => {
  const children = createElement(Page, { window })
  return createElement(OneWindow, { children })
})
const open = (window: number) => AppRegistry.runApplication('Pages', { rootTag: window, initialProps: { window } })

async function seeIn(window: number, ...events: string[]) {
  await waitUntil(() => getSurfaceText(window) === `Window ${window}` && happened.length >= events.length)
  expect(happened.splice(0)).toEqual(events)
  expect(getSurfaceText(window)).toBe(`Window ${window}`)
}

test('shows the app in the newest window, after it has left the previous one', async () => {
  open(1)
  await seeIn(1, 'begins in 1')
  open(2)
  await seeIn(2, 'leaves 1', 'begins in 2')
  expect(getSurfaceText(1)).toBe('')

  // The oldest window ends late, and the newest one ends before the second.
  open(3)
  await seeIn(3, 'leaves 2', 'begins in 3')
  stopSurface(1)
  stopSurface(3)
  await seeIn(2, 'leaves 3', 'begins in 2')

  jest.spyOn(console, 'error').mockImplementation()
  breakDown()
  await waitUntil(() => !getSurfaceText(2))
  open(4)
  await seeIn(4, 'leaves 2', 'begins in 4')
  stopSurface(4)
  await waitUntil(() => !getSurfaceText(4))
  open(5)
  await seeIn(5, 'leaves 4', 'begins in 5')
})
