/** @jest-environment jsdom */
import { Animated } from 'react-native'
import { createStory } from './loadingStory'

// Under test all motion is skipped, and this is about motion.
Object.assign(
  Animated,
  jest.requireActual<object>('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedImplementation'),
)
jest.useFakeTimers()

test.each([200, 600, 1000, 1600])('a button that is hidden after %i ms tells its story to the end', async ms => {
  const phases: string[] = []
  const story = createStory(phase => phases.push(phase))
  story.show()
  story.start()
  void story.finish()
  await jest.advanceTimersByTimeAsync(ms)
  story.hide()
  await jest.advanceTimersByTimeAsync(5000)
  story.show()
  await jest.advanceTimersByTimeAsync(5000)
  expect(phases).toEqual(['shrinking', 'working', 'finishing', 'ticking'])
})
