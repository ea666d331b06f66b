/** @jest-environment jsdom */
import { Animated } from 'react-native'
import { createLoadingAnimation } from './loadingAnimation'

// Under test all motion is skipped, and this is about motion.
Object.assign(
  Animated,
  jest.requireActual<object>('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedImplementation'),
)
jest.useFakeTimers()

test.each([200, 600, 1000, 1600])('a button that is hidden after %i ms finishes its animation later', async ms => {
  const phases: string[] = []
  const animation = createLoadingAnimation(phase => phases.push(phase))
  animation.show()
  animation.start()
  void animation.finish()
  await jest.advanceTimersByTimeAsync(ms)
  animation.hide()
  await jest.advanceTimersByTimeAsync(5000)
  animation.show()
  await jest.advanceTimersByTimeAsync(5000)
  expect(phases).toEqual(['shrinking', 'working', 'finishing', 'ticking'])
})
