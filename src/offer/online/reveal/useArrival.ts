import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'
import { isScreenReaderOn } from '@/ui/stack/readerFocus'
import { useReducedMotion } from '@/ui/useReducedMotion'

type Arrival = { delay: number; duration: number; startAnimate?: boolean }

/** Runs from 0 to 1, once. */
export function useArrival({ delay, duration, startAnimate = true }: Arrival) {
  const [progress] = useState(() => new Animated.Value(0))
  const isStill = useReducedMotion()
  const hasStarted = useRef(false)
  useEffect(() => {
    if (!startAnimate || hasStarted.current) return
    hasStarted.current = true
    // A screen reader says nothing of what can't be seen yet.
    const timing = isStill || isScreenReaderOn() ? { delay: 0, duration: 0 } : { delay, duration }
    Animated.timing(progress, { toValue: 1, ...timing, useNativeDriver }).start()
  }, [progress, isStill, startAnimate, delay, duration])
  return progress
}
