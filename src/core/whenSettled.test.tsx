/** @jest-environment jsdom */
import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { useWhenSettled } from './whenSettled'

// React expects this flag when updates are wrapped in act, and warns without it. jsdom has no
// ResizeObserver, so an empty one stands in for code that creates one.
Object.assign(globalThis, {
  IS_REACT_ACT_ENVIRONMENT: true,
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
})

const Stack = createStackNavigator()
const navigation = createNavigationContainerRef<Record<string, undefined>>()
/**
 * Form sets this on each render, so the test can call the hook's function as an event handler
 * would, outside any component.
 */
let whenSettled: ReturnType<typeof useWhenSettled>

function Form() {
  whenSettled = useWhenSettled()
  return null
}

const App = () => (
  <NavigationContainer ref={navigation}>
    <Stack.Navigator screenOptions={{ animation: 'none' }}>
      <Stack.Screen name="Form" component={Form} />
      <Stack.Screen name="Next">{() => null}</Stack.Screen>
    </Stack.Navigator>
  </NavigationContainer>
)

const go = (action: Parameters<typeof navigation.dispatch>[0]) => act(async () => navigation.dispatch(action))
/**
 * 5000 ms is well past the default pause of 1000 ms, so a call that is still pending has run by
 * then.
 */
const wait = () => act(async () => void (await jest.advanceTimersByTimeAsync(5000)))

test('runs only the latest call, and none while another screen is in front', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] })
  AppRegistry.registerComponent('Test', () => App)
  await act(async () => AppRegistry.runApplication('Test', { rootTag: document.body }))
  const done: string[] = []

  whenSettled(() => done.push('building'))
  whenSettled(() => done.push('district'))
  await wait()
  expect(done).toEqual(['district'])

  // This call is pending when the push takes the focus away, so the focus cleanup cancels it. The
  // next one is made after that cleanup, and only the isFocused check stops it. Its wait must come
  // before the pop, or the form would be focused again in time.
  whenSettled(() => done.push('left'))
  await go(StackActions.push('Next'))
  whenSettled(() => done.push('called after leaving'))
  await wait()
  await go(StackActions.pop())
  await wait()
  expect(done).toEqual(['district'])

  whenSettled(() => done.push('back again'))
  await wait()
  expect(done).toEqual(['district', 'back again'])
})
