import { useEffect, useRef, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'

export type CheckMarkProps = {
  checked?: boolean
  error?: boolean
  size?: number
  /** The background of the checked box. */
  backgroundColor?: string
  /** The border of the unchecked box. */
  borderColor?: string
  /** The border of the checked box. Default: `backgroundColor`. */
  checkedBorderColor?: string
  iconColor?: string
  /** Shown in the unchecked box. */
  empty?: ReactNode
}

const ANIMATION_MS = 100

/** Shows the round box of a check box. It can't be pressed by itself. */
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
    Animated.timing(state, { toValue: Number(checked), duration: ANIMATION_MS, useNativeDriver }).start()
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
