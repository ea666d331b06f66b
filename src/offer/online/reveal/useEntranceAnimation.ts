import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'
import { isScreenReaderOn } from '@/ui/stack/readerFocus'
import { useReducedMotion } from '@/ui/useReducedMotion'

type EntranceOptions = { delay: number; duration: number; startAnimate?: boolean }

/**
 * Returns an animated value that runs from 0 to 1 once, `delay` milliseconds after `startAnimate` has become true.
 * `duration` is in milliseconds too. With reduced motion or a screen reader, the value becomes 1 at once.
 */
export function useEntranceAnimation({ delay, duration, startAnimate = true }: EntranceOptions) {
  const [progress] = useState(() => new Animated.Value(0))
  const isStill = useReducedMotion()
  const hasStarted = useRef(false)
  useEffect(() => {
    if (!startAnimate || hasStarted.current) return
    hasStarted.current = true
    // Screen readers skip what is still transparent.
    const timing = isStill || isScreenReaderOn() ? { delay: 0, duration: 0 } : { delay, duration }
    Animated.timing(progress, { toValue: 1, ...timing, useNativeDriver }).start()
  }, [progress, isStill, startAnimate, delay, duration])
  return progress
}
