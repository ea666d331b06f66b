/** @jest-environment jsdom */
import { Activity, act, createRef, useState } from 'react'
import { Animated, AppRegistry } from 'react-native'
import { useIsFocused } from '@react-navigation/native'
import { AnimatedLoadingButton, type AnimatedLoadingButtonHandle } from './AnimatedLoadingButton'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
// All other tests skip animations.
const { default: moving } = jest.requireActual<{ default: object }>(
  'react-native-web/dist/vendor/react-native/Animated/AnimatedImplementation',
)
// Copies the functions that animate over time onto the shared `Animated` object. The fake timers
// then drive them, so a test can interrupt the button at a chosen moment.
Object.assign(Animated, moving)
// This mock never calls `onAnimationFinish`, so the end of the tick does not move the button on.
// That is why `#tickIcon` can still be found after a long wait.
jest.mock('../Lottie', () => ({ Lottie: ({ testID }: { testID: string }) => <i id={testID} /> }))
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: jest.fn(() => true),
}))
jest.mock('../feedback/FullScreenTransition', () => ({ FullScreenTransition: () => null }))
jest.useFakeTimers()

test.each([200, 600, 1000, 1600])(
  'hidden %i ms after the press, the button finishes its animation once it is visible again',
  async ms => {
    const send = jest.fn()
    let setHidden = (_: boolean) => {}
    function App() {
      const [isHidden, set] = useState(false)
      setHidden = set
      return (
        <Activity mode={isHidden ? 'hidden' : 'visible'}>
          <AnimatedLoadingButton label="Send" autoStop={false} onPress={send} />
        </Activity>
      )
    }
    AppRegistry.registerComponent('App', () => App)
    const rootTag = document.body.appendChild(document.createElement('div'))
    const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
    await act(async () => AppRegistry.runApplication('App', { rootTag }))
    await wait(2000)
    await act(async () => rootTag.querySelector<HTMLElement>('[role=button]')!.click())
    await wait(ms)
    // A hidden `Activity` cleans up its effects but keeps its state, so the button runs
    // `animation.hide` now and `animation.show` once it is visible again.
    await act(async () => setHidden(true))
    await wait(5000)
    await act(async () => setHidden(false))
    await wait(5000)
    expect(send).toHaveBeenCalledTimes(1)
    expect(rootTag.querySelector('#tickIcon')).toBeTruthy()
  },
)

// The tick never ends here and the covering circle is mocked away, so `onStop` can only come from
// the effect that notices an unseen tick.
test.each([0, 2500])('calls `onStop` if another page covers the button %i ms after the work was done', async ms => {
  const stop = jest.fn()
  const button = createRef<AnimatedLoadingButtonHandle>()
  let draw = (_: number) => {}
  function App() {
    draw = useState(0)[1]
    return <AnimatedLoadingButton ref={button} manualControl autoStop={false} onPress={() => {}} onStop={stop} />
  }
  AppRegistry.registerComponent('App', () => App)
  const rootTag = document.body.appendChild(document.createElement('div'))
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  await act(async () => AppRegistry.runApplication('App', { rootTag }))
  await act(async () => button.current?.start())
  await act(async () => button.current?.finish())
  await wait(ms)
  expect(stop).not.toHaveBeenCalled()
  jest.mocked(useIsFocused).mockReturnValue(false)
  // Changing the mock renders nothing by itself. The new state makes `App` render again, and only
  // then does the button read the changed focus.
  await act(async () => draw(1))
  await wait(5000)
  expect(stop).toHaveBeenCalledTimes(1)
  // The mocked value outlasts this run, so the next one would start without focus.
  jest.mocked(useIsFocused).mockReturnValue(true)
})
