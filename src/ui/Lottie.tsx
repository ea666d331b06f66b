import LottieView, { type AnimationObject } from 'lottie-react-native'
import type { Ref } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { useReducedMotion } from './useReducedMotion'

export type LottieHandle = {
  /** Plays from the current frame, or from the first one after the end. */
  play(): void
  /** Stops at the first frame. */
  reset(): void
}

export type LottieProps = {
  source: AnimationObject
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** True by default, unless `progress` is given. */
  autoPlay?: boolean
  /** When it turns false during playback, the animation stops at the end of the current cycle. */
  loop?: boolean
  /** From 0 to 1. */
  progress?: number | Animated.Value | Animated.AnimatedInterpolation<number>
  /** Milliseconds of one cycle. Phones round the speed that follows from it to a whole multiple of the normal one. */
  duration?: number
  speed?: number
  resizeMode?: 'cover' | 'contain'
  renderMode?: 'HARDWARE'
  /** Called when an animation that doesn't loop has ended. */
  onAnimationFinish?: () => void
  testID?: string
  ref?: Ref<LottieHandle>
}

const Player = Animated.createAnimatedComponent(LottieView)

/** Plays a Lottie animation. Give it a size: it has none of its own. */
export function Lottie({
  ref,
  progress,
  autoPlay = progress === undefined,
  loop = true,
  onAnimationFinish,
  ...rest
}: LottieProps) {
  const isStill = useReducedMotion() && autoPlay && !onAnimationFinish
  return (
    <Player
      {...rest}
      ref={ref as Ref<LottieView>}
      autoPlay={autoPlay && !isStill}
      loop={loop}
      progress={isStill && !loop ? 1 : progress}
      onAnimationFinish={(isCancelled: boolean) => !isCancelled && onAnimationFinish?.()}
    />
  )
}
