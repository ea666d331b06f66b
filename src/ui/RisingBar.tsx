import { useEffect, useRef, type ReactNode } from 'react'
import { Animated } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'

const DEPTH = 120
const RISE_IN_MS = 150

/** Slides up into its place when it appears. */
export function RisingBar({ children, onLayout }: { children: ReactNode; onLayout?: () => void }) {
  const translateY = useRef(new Animated.Value(DEPTH)).current
  useEffect(() => {
    Animated.timing(translateY, { toValue: 0, duration: RISE_IN_MS, useNativeDriver }).start()
  }, [translateY])
  return (
    <Animated.View onLayout={onLayout} style={{ transform: [{ translateY }] }}>
      {children}
    </Animated.View>
  )
}
