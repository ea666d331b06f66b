import { memo, useEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import DollarThumb from '@/assets/animations/DollarThumb.json'
import { getRotateValue } from '@/core/helpers/measures'
import {
  Animated,
  Gesture,
  GestureDetector,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from '@/platform/motion'
import { COLORS } from '../colors'
import { makeStyle, useDimensions } from '../dimensions'
import { Lottie } from '../Lottie'
import { getAngleOfValue, getDraggedValue, getPointAtAngle } from './arc'
import { ArcDrawing } from './ArcDrawing'
import { getSliderAccessibility } from './sliderAccessibility'

type CircularSliderProps = {
  /** Radius of the arc's centre line. */
  radius?: number
  strokeWidth?: number
  /** Angle between straight down and each end of the arc. */
  openingRadian?: number
  backgroundTrackColor?: string
  linearGradient?: { stop: string; color: string }[]
  min?: number
  max?: number
  value?: number
  /** Distance between the values that a drag can reach. 0 allows every whole number. */
  step?: number
  buttonRadius?: number
  buttonStrokeWidth?: number
  /** Doesn't report the end of a drag. */
  disabled?: boolean
  label: string
  /** The value for screen readers, if the number alone says little. */
  valueText?: string
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
  /** Shown in the middle, behind the arc and the coin. */
  children?: ReactNode
  onChange?: (value: number) => void
  onComplete?: (value: number) => void
  onMoveStart?: () => void
  onMoveEnd?: () => void
  /** Called with true on every move, and with false at the end. */
  onTouch?: (isTouched: boolean) => void
}

const GRADIENT = [
  { stop: '0%', color: COLORS.primary_500 },
  { stop: '50%', color: COLORS.primary_400 },
  { stop: '100%', color: COLORS.primary_300 },
]
const KEY_STEPS = 20
const FIRST_TURN = getRotateValue(0)
const TURN_OF_ONE = getRotateValue(1) - FIRST_TURN

/** An arc with a coin that can be dragged along it. The coin stays where it was dragged until `value` changes. */
export const CircularSlider = memo(function CircularSlider({
  radius = 140,
  strokeWidth = 20,
  openingRadian = Math.PI / 1.95,
  backgroundTrackColor = COLORS.gray_300,
  linearGradient = GRADIENT,
  min = 0,
  max = 100,
  value = 0,
  step = 0,
  buttonRadius = 8,
  buttonStrokeWidth = 10,
  disabled = false,
  label,
  valueText,
  style,
  contentContainerStyle,
  children,
  onChange,
  onComplete,
  onMoveStart,
  onMoveEnd,
  onTouch,
}: CircularSliderProps) {
  const styles = useStyle()
  const { formWidth } = useDimensions()
  const side = 2 * radius + Math.max(strokeWidth, 2 * (buttonRadius + buttonStrokeWidth))
  const dial = useMemo(
    () => ({ radius, centre: side / 2, opening: openingRadian, min, max }),
    [radius, side, openingRadian, min, max],
  )
  const clamp = (number: number) => Math.min(max, Math.max(min, number))

  const [current, setCurrent] = useState(clamp(value || min))
  const shown = useSharedValue(current)
  /** Turns the coin. It follows the value from its first change on. */
  const rolled = useSharedValue(0)
  const dragStart = useSharedValue(0)
  const isHeld = useRef(false)
  const given = useRef(value)

  const show = (next: number) => {
    setCurrent(next)
    shown.value = next
    rolled.value = next
  }
  useEffect(() => {
    if (given.current === value) return
    given.current = value
    // During a drag, `value` only repeats where the finger was a moment ago.
    if (!isHeld.current) show(clamp(value))
  })

  const start = () => {
    isHeld.current = true
    onMoveStart?.()
  }
  const move = (next: number) => {
    onTouch?.(true)
    setCurrent(next)
    onChange?.(next)
  }
  const end = (last: number) => {
    isHeld.current = false
    onTouch?.(false)
    if (disabled) return
    onComplete?.(last)
    onMoveEnd?.()
  }
  const drag = Gesture.Pan()
    .minDistance(0)
    .onBegin(() => {
      dragStart.value = shown.value
      scheduleOnRN(start)
    })
    .onUpdate(({ translationX, translationY }) => {
      const next = getDraggedValue(dial, step, dragStart.value, translationX, translationY, shown.value)
      shown.value = next
      rolled.value = next
      scheduleOnRN(move, next)
    })
    .onFinalize(() => scheduleOnRN(end, shown.value))

  const coinPlace = useAnimatedStyle(() => {
    const { x, y } = getPointAtAngle(dial, getAngleOfValue(dial, shown.value))
    return { transform: [{ translateX: x }, { translateY: y }] }
  })

  const access = getSliderAccessibility({
    label,
    valueText,
    value: current,
    min,
    max,
    keyStep: step || Math.max(1, Math.round((max - min) / KEY_STEPS)),
    moveTo(target) {
      start()
      show(target)
      move(target)
      end(target)
    },
  })

  return (
    <View style={[styles.container, style]}>
      <View style={[styles.content, contentContainerStyle]} pointerEvents="none">
        {children}
      </View>
      <View style={[styles.drawing, { marginLeft: formWidth - side }]}>
        <ArcDrawing
          dial={dial}
          value={shown}
          strokeWidth={strokeWidth}
          trackColor={backgroundTrackColor}
          gradient={linearGradient}
        />
        <GestureDetector gesture={drag}>
          <Animated.View {...access} style={[styles.touch, coinPlace]}>
            <Coin rolled={rolled} />
          </Animated.View>
        </GestureDetector>
      </View>
    </View>
  )
})

const Coin = memo(function Coin({ rolled }: { rolled: SharedValue<number> }) {
  const styles = useStyle()
  const turn = useAnimatedStyle(() => ({
    transform: [{ rotate: `${FIRST_TURN + rolled.value * TURN_OF_ONE}deg` }],
  }))
  return (
    <Animated.View style={turn}>
      <Lottie source={DollarThumb} style={styles.coin} />
    </Animated.View>
  )
})

const useStyle = makeStyle(({ formWidth, responsiveSize }) => {
  const touch = responsiveSize(90)
  return {
    container: { width: formWidth, height: '100%', alignItems: 'center', justifyContent: 'center' },
    drawing: { width: '100%', height: '100%', marginTop: 50 },
    touch: { position: 'absolute', left: -touch / 2, top: -touch / 2, borderRadius: touch / 2 },
    coin: { width: touch, height: touch },
    content: { position: 'absolute', top: 40, bottom: 0, left: 0, right: 0 },
  }
})
