import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Animated, View, type ViewStyle } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'

type RisingBarProps = {
  /** False hides the bar. It slides up when this turns true. */
  isUp?: boolean
  /** Called with the bar's height, also while the bar is still hidden. */
  onMeasure?: (height: number) => void
  children: ReactNode
}

const DEPTH = 120
const RISE_IN_MS = 150

/**
 * Returns the props for a `RisingBar`, and for the text above the bar. Set `isUp` once the user has read the text. The
 * bar then slides up.
 *
 * - `bar`: spread it on the `RisingBar`.
 * - `roomBelow`: the height of the hidden bar in points, or 0 once the bar is up. Pass it to the component that shows
 *   the text, such as `ScrollSection`.
 */
export function useRisingBar(isUp: boolean) {
  const [height, onMeasure] = useState(0)
  return { bar: { isUp, onMeasure }, roomBelow: isUp ? 0 : height }
}

/**
 * Shows a bar that slides up when `isUp` turns true. Before that it is hidden and takes no room, but its height is
 * measured.
 */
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

/** Takes no room, and the keyboard can't focus anything in it. */
const hidden = { height: 0, overflow: 'hidden', visibility: 'hidden' } as ViewStyle
/** Phones make a view no higher than its parent, here 0, unless it is positioned absolutely. */
const measured = { position: 'absolute', left: 0, right: 0 } as const
