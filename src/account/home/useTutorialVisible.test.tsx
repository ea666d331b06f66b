/** @jest-environment jsdom */
import { act, useState } from 'react'
import { AppRegistry } from 'react-native'
import { toast } from '@/ui/feedback/toast'
import { useTutorialVisible } from './useTutorialVisible'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

let isThere: boolean
let setVisited: (isVisited: boolean) => void

function Home() {
  const [isVisited, set] = useState(true)
  setVisited = set
  isThere = useTutorialVisible(isVisited)
  return null
}

test('waits at each visit until no toast is visible, and stays when a toast appears later', async () => {
  AppRegistry.registerComponent('Home', () => Home)
  await act(() => AppRegistry.runApplication('Home', { rootTag: document.body }))
  const seen = [isThere]
  for (const happen of [
    () => toast.show('Saved'),
    () => setVisited(false),
    () => setVisited(true),
    toast.hideAll,
    () => toast.show('Saved again'),
  ]) {
    await act(happen)
    seen.push(isThere)
  }
  expect(seen).toEqual([true, true, false, false, true, true])
})
