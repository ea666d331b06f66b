/** @jest-environment jsdom */
import { Animated } from 'react-native'
import { createLoadingAnimation } from './loadingAnimation'

// All other tests skip animations.
Object.assign(
  Animated,
  jest.requireActual<object>('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedImplementation'),
)
jest.useFakeTimers()

test.each([200, 600, 1000, 1600])(
  'hidden %i ms after the start, the button goes through all phases once it is visible again',
  async ms => {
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
  },
)
