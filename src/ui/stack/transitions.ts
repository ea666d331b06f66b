import type { StackCardStyleInterpolator } from '@react-navigation/stack'
import { Animated } from 'react-native'

const clamp = (progress: Animated.AnimatedInterpolation<number>) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' })

/** Fades the screen in when it opens and out when it closes, and slightly dims the screen below. */
export const forFade: StackCardStyleInterpolator = ({ current: { progress } }) => ({
  cardStyle: { opacity: progress.interpolate({ inputRange: [0, 0.3, 0.9, 1], outputRange: [0, 0.9, 0.95, 1] }) },
  overlayStyle: { opacity: Animated.multiply(clamp(progress), 0.1) },
})

/**
 * Slides the screen in from the bottom when it opens, and back when it closes. When another screen opens above, this
 * screen slides out at the top.
 */
export const forSlide: StackCardStyleInterpolator = ({ current, next, inverted, layouts: { screen } }) => {
  const progress = next ? Animated.add(clamp(current.progress), clamp(next.progress)) : clamp(current.progress)
  const offset = progress.interpolate({
    inputRange: [0, 1, 2],
    outputRange: [screen.height, 0, -screen.height],
    extrapolate: 'clamp',
  })
  return {
    cardStyle: { opacity: current.progress, transform: [{ translateY: Animated.multiply(offset, inverted) }] },
  }
}
