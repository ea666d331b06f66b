import type { StackCardStyleInterpolator } from '@react-navigation/stack'
import { Animated } from 'react-native'

const clamp = (progress: Animated.AnimatedInterpolation<number>) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' })

/** The screen is there almost at once and then settles, over one that is slightly dimmed. */
export const forFade: StackCardStyleInterpolator = ({ current: { progress } }) => ({
  cardStyle: { opacity: progress.interpolate({ inputRange: [0, 0.3, 0.9, 1], outputRange: [0, 0.9, 0.95, 1] }) },
  overlayStyle: { opacity: Animated.multiply(clamp(progress), 0.1) },
})

/** The screen rises from the bottom, and leaves upwards when the next one comes. */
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
