import { useState, type ReactNode } from 'react'
import { View, type NativeSyntheticEvent } from 'react-native'
import {
  Animated,
  Gesture,
  GestureDetector,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@/platform/motion'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { useLatestCallback } from '@/ui/useLatestCallback'

type SlideToConfirmProps = {
  /** The name for screen readers. */
  label: string
  /** Shown on the track, beside the thumb. */
  title: ReactNode
  thumb: ReactNode
  disabled?: boolean
  onSuccess: () => void
}

/** Releasing the thumb confirms after this part of its way. */
const THRESHOLD = 0.9
const MARGIN = 6
const RETURN_IN_MS = 250

type ClickEvent = NativeSyntheticEvent<{ detail?: number }>

/**
 * Shows a slider that calls `onSuccess` when its thumb is dragged to the end. So an accidental touch doesn't confirm.
 * Keyboards and screen readers press it like a button.
 */
export function SlideToConfirm({ label, title, thumb, disabled = false, onSuccess }: SlideToConfirmProps) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const thumbSize = responsiveSize(48)
  const [width, setWidth] = useState(0)
  const way = Math.max(0, width - thumbSize)
  /** The distance of the thumb from its start, in points. */
  const place = useSharedValue(0)
  const confirm = useLatestCallback(() => !disabled && onSuccess())

  const slide = Gesture.Pan()
    .enabled(!disabled && way > 0)
    .minDistance(0)
    .onUpdate(({ translationX }) => {
      place.value = Math.min(way, Math.max(0, translationX))
    })
    .onFinalize((_event, isReleased) => {
      const isThere = isReleased && place.value >= way * THRESHOLD
      if (isThere) {
        place.value = way
        scheduleOnRN(confirm)
      }
      place.value = withTiming(0, { duration: RETURN_IN_MS })
    })

  const thumbPlace = useAnimatedStyle(() => ({ transform: [{ translateX: place.value }] }))
  const filled = useAnimatedStyle(() => ({ transform: [{ translateX: place.value - way }] }))

  return (
    <View
      accessible
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      tabIndex={disabled ? -1 : 0}
      onAccessibilityTap={confirm}
      {...{
        // On Android, TalkBack, switches and keys cause this event. In browsers the mouse and touches cause it too.
        // Their `detail` counts the clicks, so they don't confirm.
        onClick: ({ nativeEvent }: ClickEvent) => nativeEvent.detail || confirm(),
      }}
      style={[style.track, disabled && style.disabled]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View style={[style.filled, filled]} />
      <View style={style.title}>{title}</View>
      <GestureDetector gesture={slide}>
        <Animated.View style={[style.thumb, thumbPlace]}>{thumb}</Animated.View>
      </GestureDetector>
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => {
  const size = responsiveSize(48)
  return {
    track: { height: size, margin: MARGIN, borderRadius: 12, backgroundColor: COLORS.gray_200, overflow: 'hidden' },
    disabled: { opacity: 0.4 },
    // The fill ends below the middle of the thumb.
    filled: {
      position: 'absolute',
      left: -size / 2,
      width: '100%',
      height: size,
      backgroundColor: 'rgba(255,185,185,0.7)',
    },
    title: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: size,
      right: 0,
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'none',
    },
    thumb: { width: size, height: size, borderRadius: 12, overflow: 'hidden', cursor: 'pointer' },
  }
})
