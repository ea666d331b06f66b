import { useEffect, useRef, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import {
  Animated,
  Gesture,
  GestureDetector,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from '@/platform/motion'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { getSliderAccessibility } from './sliderAccessibility'

type Size = { width: number; height: number }

export type SliderProps = {
  value: number
  max: number
  /** Dragged values are multiples of it, or `max`. 0 allows every value. */
  step?: number
  /** Runs from top to bottom. */
  isVertical?: boolean
  /** Also hides the thumb. */
  disabled?: boolean
  label: string
  valueText?: string
  /** `valueText` is a time that also changes by itself. TalkBack reads it only when its focus arrives. */
  isTimer?: boolean
  thumb: ReactNode
  thumbSize: Size
  trackColor?: string
  playedColor?: string
  style?: StyleProp<ViewStyle>
  onStart?: () => void
  /** Called with the value, as an array of one number. */
  onChange?: (values: number[]) => void
  onEnd?: (values: number[]) => void
}

const SPRING = { duration: 250, dampingRatio: 1 }
const KEY_STEPS = 20

/** A straight slider. A touch beside the thumb moves the thumb there. */
export function Slider({
  value,
  max,
  step = 0,
  isVertical = false,
  disabled = false,
  label,
  valueText,
  isTimer,
  thumb,
  thumbSize,
  trackColor = COLORS.gray_300,
  playedColor = trackColor,
  style,
  onStart,
  onChange,
  onEnd,
}: SliderProps) {
  const styles = useStyle()
  const thumbLength = isVertical ? thumbSize.height : thumbSize.width
  const length = useSharedValue(0)
  /** Position of the thumb, from 0 to 1. */
  const place = useSharedValue(max > 0 ? value / max : 0)
  /** Distance between the finger and the middle of the thumb. */
  const grip = useSharedValue(0)
  const isHeld = useRef(false)

  useEffect(() => {
    if (!isHeld.current) place.value = withSpring(max > 0 ? Math.min(1, value / max) : 0, SPRING)
  }, [place, value, max])

  const start = () => {
    isHeld.current = true
    onStart?.()
  }
  const valueAt = (part: number) => Math.min(max, step > 0 ? Math.round((part * max) / step) * step : part * max)
  const change = (part: number) => onChange?.([valueAt(part)])
  const end = (part: number) => {
    isHeld.current = false
    onEnd?.([valueAt(part)])
  }

  const moveTo = (x: number) => {
    'worklet'
    const way = length.value - thumbLength
    const part = way > 0 ? Math.min(1, Math.max(0, (x - grip.value - thumbLength / 2) / way)) : 0
    if (part === place.value) return
    place.value = part
    scheduleOnRN(change, part)
  }
  const drag = Gesture.Pan()
    .enabled(!disabled)
    .minDistance(0)
    .onBegin(({ x, y }) => {
      const at = isVertical ? y : x
      const middle = place.value * (length.value - thumbLength) + thumbLength / 2
      scheduleOnRN(start)
      grip.value = Math.abs(at - middle) <= thumbLength ? at - middle : 0
      moveTo(at)
    })
    .onUpdate(({ x, y }) => moveTo(isVertical ? y : x))
    .onFinalize(() => scheduleOnRN(end, place.value))

  const thumbPlace = useAnimatedStyle(() => {
    const at = place.value * (length.value - thumbLength)
    return { transform: isVertical ? [{ translateY: at }] : [{ translateX: at }] }
  })
  const played = useAnimatedStyle(() => {
    const left = (place.value - 1) * length.value
    return { transform: isVertical ? [{ translateY: left }] : [{ translateX: left }] }
  })

  const access = getSliderAccessibility({
    label,
    valueText,
    isTimer,
    disabled,
    value,
    min: 0,
    max,
    keyStep: Math.max(step, max / KEY_STEPS),
    growsDownward: isVertical,
    moveTo(target) {
      onStart?.()
      onChange?.([target])
      onEnd?.([target])
    },
  })

  return (
    <GestureDetector gesture={drag}>
      <View
        {...access}
        style={[isVertical ? styles.vertical : styles.horizontal, style]}
        onLayout={({ nativeEvent: { layout } }) => {
          length.value = isVertical ? layout.height : layout.width
        }}
      >
        <View style={[isVertical ? styles.verticalTrack : styles.track, { backgroundColor: trackColor }]}>
          <Animated.View style={[styles.played, { backgroundColor: playedColor }, played]} />
        </View>
        {!disabled && <Animated.View style={[styles.thumb, thumbSize, thumbPlace]}>{thumb}</Animated.View>}
      </View>
    </GestureDetector>
  )
}

const TOUCH = 44
const TRACK = 4

const useStyle = makeStyle(() => ({
  horizontal: { height: TOUCH, justifyContent: 'center' },
  vertical: { width: TOUCH, alignItems: 'center' },
  track: { height: TRACK, borderRadius: TRACK / 2, overflow: 'hidden' },
  verticalTrack: { flex: 1, width: TRACK, borderRadius: TRACK / 2, overflow: 'hidden' },
  played: { width: '100%', height: '100%' },
  thumb: { position: 'absolute' },
}))
