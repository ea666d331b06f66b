import { useEffect, useState } from 'react'
import { Animated, type ViewProps } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'
import { useIsScreenVisible } from './useIsScreenVisible'
import { useReducedMotion } from './useReducedMotion'

export type LoopingViewProps = ViewProps & {
  /** The style property that is animated. */
  property: 'translateX' | 'translateY' | 'scale' | 'opacity'
  from: number
  to: number
  /** Milliseconds from `from` to `to`. */
  duration: number
  /** Animates back to `from`, instead of starting there again. */
  returns?: boolean
}

/**
 * Repeats an animation while its screen is visible and reduced motion is off. Otherwise it rests at `from` and costs
 * nothing.
 */
export function LoopingView({ property, from, to, duration, returns = false, style, ...rest }: LoopingViewProps) {
  const [progress] = useState(() => new Animated.Value(0))
  const isMoving = [useIsScreenVisible(), !useReducedMotion()].every(Boolean)

  useEffect(() => {
    if (!isMoving) return
    const go = (toValue: number) => Animated.timing(progress, { toValue, duration, useNativeDriver })
    const motion = Animated.loop(returns ? Animated.sequence([go(1), go(0)]) : go(1))
    motion.start()
    return () => {
      motion.stop()
      progress.setValue(0)
    }
  }, [isMoving, progress, duration, returns])

  const value = progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] })
  const look = property === 'opacity' ? { opacity: value } : { transform: [{ [property]: value }] as never }
  return <Animated.View {...rest} style={[style, look]} />
}
