import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Animated, View, type ViewStyle } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'

type RisingBarProps = {
  isUp?: boolean
  /** Tells how much room it takes, also before it is up. */
  onMeasure?: (height: number) => void
  children: ReactNode
}

const DEPTH = 120
const RISE_IN_MS = 150

/** For a text that has to be read before the bar rises: how much of it the bar is going to cover. */
export function useRisingBar(isUp: boolean) {
  const [height, onMeasure] = useState(0)
  return { bar: { isUp, onMeasure }, roomBelow: isUp ? 0 : height }
}

/** Slides up into its place when it appears. */
export const RisingBar = ({ isUp = true, onMeasure, children }: RisingBarProps) =>
  isUp ? (
    <Rising onMeasure={onMeasure}>{children}</Rising>
  ) : (
    <View aria-hidden style={hidden}>
      <View style={measured} onLayout={({ nativeEvent }) => onMeasure?.(nativeEvent.layout.height)}>
        {children}
      </View>
    </View>
  )

function Rising({ onMeasure, children }: Omit<RisingBarProps, 'isUp'>) {
  const translateY = useRef(new Animated.Value(DEPTH)).current
  useEffect(() => {
    Animated.timing(translateY, { toValue: 0, duration: RISE_IN_MS, useNativeDriver }).start()
  }, [translateY])
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => onMeasure?.(nativeEvent.layout.height)}
      style={{ transform: [{ translateY }] }}
    >
      {children}
    </Animated.View>
  )
}

/** It takes no room, and the keyboard doesn't find it either. */
const hidden = { height: 0, overflow: 'hidden', visibility: 'hidden' } as ViewStyle
/** Phones give a view no more height than there is around it, unless it stands by itself. */
const measured = { position: 'absolute', left: 0, right: 0 } as const
