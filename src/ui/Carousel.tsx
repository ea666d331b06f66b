import { NavigationContext } from '@react-navigation/native'
import {
  useContext,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { clipWithoutScrolling } from '@/platform/clipWithoutScrolling'
import { createCarouselMotion, type CarouselHandle, type CarouselSettings } from './carouselMotion'
import { useDimensions } from './dimensions'
import { isScreenReaderOn } from './stack/readerFocus'
import { useReducedMotion } from './useReducedMotion'

export type { CarouselHandle }

type CarouselProps<Item> = Partial<Omit<CarouselSettings, 'count' | 'canAutoplay'>> & {
  data?: readonly Item[]
  renderItem?: (slide: { item: Item; index: number }) => ReactNode
  /** The window's width by default. */
  sliderWidth?: number
  /** The carousel's width by default. */
  itemWidth?: number
  firstItem?: number
  activeSlideAlignment?: 'center' | 'start'
  inactiveSlideOpacity?: number
  inactiveSlideScale?: number
  /** How many points the slides beside the centred one are moved down. */
  inactiveSlideShift?: number
  containerCustomStyle?: StyleProp<ViewStyle>
  contentContainerCustomStyle?: StyleProp<ViewStyle>
  testID?: string
  ref?: Ref<CarouselHandle>
}

/**
 * A loop needs at least this many slides to fill both sides of the centred one. With two or three items, each is shown
 * twice.
 */
const FEWEST_IN_LOOP = 4

/** Shows items side by side, and always comes to rest at one of them. */
export function Carousel<Item>({
  data = [],
  renderItem = () => null,
  sliderWidth,
  itemWidth,
  firstItem = 0,
  activeSlideAlignment = 'center',
  inactiveSlideOpacity = 1,
  inactiveSlideScale = 1,
  inactiveSlideShift = 0,
  containerCustomStyle,
  contentContainerCustomStyle,
  testID,
  ref,
  loop = false,
  autoplay = true,
  autoplayInterval = 3000,
  enableMomentum = false,
  lockScrollWhileSnapping = true,
  scrollEnabled = true,
  swipeThreshold = 20,
  ...events
}: CarouselProps<Item>) {
  const { windowWidth } = useDimensions()
  const width = sliderWidth ?? windowWidth
  const pageWidth = itemWidth ?? width
  const count = data.length
  const navigation = useContext(NavigationContext)
  const isStill = useReducedMotion()

  const wanted: CarouselSettings = {
    count,
    itemWidth: pageWidth,
    loop,
    autoplay,
    autoplayInterval,
    enableMomentum,
    lockScrollWhileSnapping,
    scrollEnabled,
    swipeThreshold,
    ...events,
    // Autoplay would move the slide away from the screen reader's focus.
    canAutoplay: () => !isStill && !isScreenReaderOn() && (navigation?.isFocused() ?? true),
  }
  const latest = useRef(wanted)
  useLayoutEffect(() => {
    latest.current = wanted
  })
  const [motion] = useState(() => createCarouselMotion(firstItem, () => latest.current))
  useImperativeHandle(ref, () => motion.handle, [motion])
  useEffect(() => {
    motion.scheduleAutoplay()
    return motion.stop
  }, [motion, count])

  const turns = loop && count > 1 ? Math.ceil(FEWEST_IN_LOOP / count) : 1
  const slides = Array.from({ length: turns }, () => data).flat()
  const start = activeSlideAlignment === 'center' ? (width - pageWidth) / 2 : 0
  return (
    <View {...motion.handlers} testID={testID} style={[styles.window, { width }, containerCustomStyle]}>
      <View style={[styles.row, contentContainerCustomStyle]}>
        {slides.map((item, slide) => {
          const distance = distanceOf(slide, motion.position, loop ? slides.length : undefined)
          const between = (active: number, inactive: number) =>
            distance.interpolate({
              inputRange: [-1, 0, 1],
              outputRange: [inactive, active, inactive],
              extrapolate: 'clamp',
            })
          const place = start - slide * pageWidth
          const look = {
            width: pageWidth,
            opacity: between(1, inactiveSlideOpacity),
            transform: [
              { translateX: distance.interpolate({ inputRange: [0, 1], outputRange: [place, place + pageWidth] }) },
              { translateY: between(0, inactiveSlideShift) },
              { scale: between(1, inactiveSlideScale) },
            ],
          }
          return (
            <Animated.View key={slide} style={look}>
              {renderItem({ item, index: slide % count })}
            </Animated.View>
          )
        })}
      </View>
    </View>
  )
}

/** Returns how many pages a slide lies to the right of the centred one. In a loop, the shorter way round counts. */
function distanceOf(slide: number, position: Animated.Value, loopLength?: number) {
  const distance = Animated.subtract(slide, position)
  if (!loopLength) return distance
  const behind = Math.floor(loopLength / 2)
  return Animated.subtract(Animated.modulo(Animated.add(distance, behind), loopLength), behind)
}

const styles = StyleSheet.create({
  window: { userSelect: 'none', ...clipWithoutScrolling },
  row: { flexDirection: 'row' },
})
