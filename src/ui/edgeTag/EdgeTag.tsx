import type { ComponentProps } from 'react'
import { Animated, StyleSheet, type ViewStyle } from 'react-native'
import { COLORS } from '../colors'
import { makeStyle, useDimensions } from '../dimensions'
import { Lottie } from '../Lottie'
import { DebouncedPressable } from '../press/DebouncedPressable'
import { useEdgeTag } from './useEdgeTag'

/**
 * Limits the tag's position, in points from the top of the screen. The tag begins below `minTop`, and ends above
 * `maxBottom` if there is room.
 */
export type EdgeTagPlace = {
  minTop?: number
  maxBottom?: number
  /**
   * `by` is the page's scroll offset, and `header` the header's height. With it the tag scrolls with the page, so that
   * it doesn't hide the page's end on small phones. It stops below the header.
   */
  scrolled?: { by: Animated.Value; header: number }
}

type EdgeTagProps = EdgeTagPlace & {
  edge: 'left' | 'right'
  label: string
  source: ComponentProps<typeof Lottie>['source']
  /** How many points and degrees the tag has moved and turned when it is pulled out completely. */
  path: { x: number; y: number; degrees: number }
  /** Where the two circles start. They grow until they cover the screen. */
  redCircle: ViewStyle
  whiteCircle: ViewStyle
  /** Starts pulled out, and slides back to the edge when the screen becomes visible. */
  beginsOpen?: boolean
  onOpen: () => void
}

/** The tag ends above this fraction of the screen's height. */
const LOWEST = 0.9

/**
 * Shows a tag that half sticks out from the edge of the screen. When the user presses it or pulls it out, two growing
 * circles cover the screen. Then `onOpen` is called.
 */
export function EdgeTag({
  edge,
  label,
  source,
  path,
  redCircle,
  whiteCircle,
  minTop = 0,
  maxBottom = Infinity,
  scrolled,
  beginsOpen,
  onOpen,
}: EdgeTagProps) {
  const style = useStyle()
  const { width, height } = useDimensions()
  const top = Math.max(minTop, Math.min(maxBottom, height * LOWEST) - style.picture.height)
  const { pull, handlers, open, picture } = useEdgeTag({ edge, width, beginsOpen, onOpen })

  /** Interpolates from the value at rest to the value when pulled out. */
  const pulled = <Value extends number | string>(none: Value, all: Value) =>
    pull.interpolate({ inputRange: [0, width], outputRange: [none, all] as number[] | string[] })
  const circle = { transform: [{ scale: pulled(0, 15) }] }
  const way = Math.max(0, top - (scrolled?.header ?? 0))
  const goAlong = (by: Animated.Value) =>
    by.interpolate({ inputRange: [0, way], outputRange: [0, -way], extrapolateRight: 'clamp' })
  const goingAlong = scrolled && { transform: [{ translateY: goAlong(scrolled.by) }] }
  const pulledOut = {
    transform: [
      { translateX: pulled(0, path.x) },
      { translateY: pulled(0, path.y) },
      { rotate: pulled('0deg', `${path.degrees}deg`) },
    ],
  }
  return (
    <>
      <Animated.View style={[style.veil, { opacity: pulled(0, 1.6) }]} />
      <Animated.View style={[style.circle, style.red, redCircle, circle]} />
      {/* Scrolls in its own view: presses miss a view whose position only the native driver knows. */}
      <Animated.View style={[style.tag, style[edge], { top }, goingAlong]}>
        <Animated.View {...handlers} style={pulledOut}>
          <DebouncedPressable
            aria-label={label}
            onPress={open}
            // VoiceOver and Voice Control would otherwise touch the middle of the tag, which a touch can't reach: it lies
            // on the edge of the screen.
            onAccessibilityTap={open}
          >
            <Lottie ref={picture} source={source} autoPlay={false} loop={false} style={style.picture} />
          </DebouncedPressable>
        </Animated.View>
      </Animated.View>
      <Animated.View style={[style.circle, style.white, whiteCircle, circle]} />
    </>
  )
}

/** Lies above the header too. */
const OVER_ALL = { position: 'absolute', zIndex: 2 } as const

const useStyle = makeStyle(({ width, responsiveSize }) => {
  const round = (diameter: number) => ({ width: diameter, height: diameter, borderRadius: diameter / 2 })
  const beyond = -responsiveSize(110) / 2
  return {
    veil: { ...StyleSheet.absoluteFill, ...OVER_ALL, backgroundColor: COLORS.primary, pointerEvents: 'none' },
    circle: { ...OVER_ALL, pointerEvents: 'none' },
    red: { ...round(width / 2), backgroundColor: COLORS.primary },
    white: { ...round(width / 2.2), backgroundColor: COLORS.white },
    tag: { ...OVER_ALL, userSelect: 'none' },
    left: { left: beyond },
    right: { right: beyond },
    picture: { width: responsiveSize(110), height: responsiveSize(200) },
  }
})
