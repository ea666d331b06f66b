/** @jest-environment jsdom */
import { act, useRef } from 'react'
import { AppRegistry } from 'react-native'
import { recordTouch } from '@/core/lastPress'
import { BottomSheetHeader } from './BottomSheetHeader'
import { SheetPages, type SheetPagesHandle } from './SheetPages'
import { SheetRow } from './SheetRow'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.useFakeTimers()

const choose = jest.fn()

function Lists() {
  const pages = useRef<SheetPagesHandle>(null)
  const rows = [
    <SheetRow key="area" label="Kowloon" onPress={() => pages.current?.turnTo(1)} />,
    <>
      <BottomSheetHeader onKeywordChange={() => undefined} />
      <SheetRow label="Mong Kok" onPress={choose} />
    </>,
  ]
  return <SheetPages ref={pages} labels={['Area', 'District']} renderPage={page => rows[page]} />
}

test.each([
  ['a second tap in the same place chooses nothing', { x: 205, y: 610 }, 350, 0],
  ['a slow second tap in the same place chooses nothing', { x: 205, y: 610 }, 950, 0],
  ['a tap after one second chooses a row', { x: 205, y: 610 }, 1050, 1],
  ['a tap on another row chooses it at once', { x: 200, y: 660 }, 350, 1],
  ['keys and screen readers choose at once', undefined, 350, 1],
])('on the page that a choice has opened, %s', async (_name, place, pause, times) => {
  choose.mockClear()
  const rootTag = document.body.appendChild(document.createElement('div'))
  AppRegistry.registerComponent('Lists', () => Lists)
  await act(async () => AppRegistry.runApplication('Lists', { rootTag }))
  const press = () => act(async () => rootTag.querySelector<HTMLElement>('[role=radio]')!.click())

  recordTouch({ x: 200, y: 600 })
  await press()
  await act(async () => jest.advanceTimersByTime(pause))
  expect(rootTag.textContent).toBe('Mong Kok')
  if (place) recordTouch(place)
  await press()
  expect(choose).toHaveBeenCalledTimes(times)
  const searchBox = rootTag.querySelector('input')!
  await act(async () => searchBox.focus())
  expect(document.activeElement === searchBox).toBe(!!times)
})
