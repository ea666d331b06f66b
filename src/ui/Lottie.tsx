import LottieView, { type AnimationObject } from 'lottie-react-native'
import type { Ref } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { useReducedMotion } from './useReducedMotion'

export type LottieHandle = {
  /** Plays from where it stands; from the start when it has ended. */
  play(): void
  /** Goes back to the first frame and stays there. */
  reset(): void
}

export type LottieProps = {
  source: AnimationObject
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** A view that is told neither this nor a progress plays by itself. */
  autoPlay?: boolean
  /** Turned off during a play, the cycle ends and the play with it. */
  loop?: boolean
  /** From 0 to 1. */
  progress?: number | Animated.Value | Animated.AnimatedInterpolation<number>
  /** Of one play, in milliseconds. */
  duration?: number
  speed?: number
  resizeMode?: 'cover' | 'contain'
  renderMode?: 'HARDWARE'
  /** A play that doesn't loop has come to its end. */
  onAnimationFinish?: () => void
  testID?: string
  ref?: Ref<LottieHandle>
}

const Player = Animated.createAnimatedComponent(LottieView)

/** The one view that plays animations. It needs a size. */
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
