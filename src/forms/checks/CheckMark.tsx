import { useEffect, useRef, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'

export type CheckMarkProps = {
  checked?: boolean
  error?: boolean
  size?: number
  /** Of the ticked box. */
  backgroundColor?: string
  /** Of the empty box. */
  borderColor?: string
  /** Of the ticked box; its ground's own colour unless said otherwise. */
  checkedBorderColor?: string
  iconColor?: string
  /** Stands in the empty box. */
  empty?: ReactNode
}

const TURN_IN_MS = 100

/** The round box that every check box shows: the tick grows over the empty circle. */
export function CheckMark({
  checked = false,
  error = false,
  size = 20,
  backgroundColor = COLORS.primary,
  borderColor = COLORS.gray_400,
  checkedBorderColor = backgroundColor,
  iconColor = COLORS.white,
  empty,
}: CheckMarkProps) {
  const state = useRef(new Animated.Value(Number(checked))).current
  useEffect(() => {
    Animated.timing(state, { toValue: Number(checked), duration: TURN_IN_MS, useNativeDriver }).start()
  }, [state, checked])

  const circle = [styles.circle, { width: size, height: size, borderRadius: size / 2 }]
  const fading = state.interpolate({ inputRange: [0, 0.9], outputRange: [1, 0], extrapolate: 'clamp' })
  return (
    <View style={{ width: size, height: size }}>
      <Animated.View
        shouldRasterizeIOS
        style={[circle, { borderColor: error ? COLORS.primary : borderColor, opacity: fading }]}
      >
        {empty}
      </Animated.View>
      <Animated.View
        shouldRasterizeIOS
        style={[
          circle,
          styles.over,
          { backgroundColor, borderColor: checkedBorderColor, opacity: state, transform: [{ scale: state }] },
        ]}
      >
        <CheckIcon width={size * 0.8} color={iconColor} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  over: { position: 'absolute' },
})
