import type { ComponentProps } from 'react'
import { Animated, StyleSheet, type ViewStyle } from 'react-native'
import { COLORS } from '../colors'
import { makeStyle, useDimensions } from '../dimensions'
import { Lottie } from '../Lottie'
import { DebouncedPressable } from '../press/DebouncedPressable'
import { useEdgeTag } from './useEdgeTag'

/** What it must not cover, from the top of the screen. */
export type EdgeTagPlace = {
  below?: number
  above?: number
  /**
   * How far the page beneath has been scrolled. It goes along, so that the page's end can be seen on a small phone, and stops
   * under the header.
   */
  scrolled?: { by: Animated.Value; header: number }
}

type EdgeTagProps = EdgeTagPlace & {
  edge: 'left' | 'right'
  label: string
  source: ComponentProps<typeof Lottie>['source']
  /** Where the tag has gone, and how far it has turned, when it is pulled out all the way. */
  path: { x: number; y: number; degrees: number }
  /** Two circles grow until they cover the screen. */
  redCircle: ViewStyle
  whiteCircle: ViewStyle
  /** The screen opens from beneath the tag. */
  beginsOpen?: boolean
  onOpen: () => void
}

/** Its lower end, in the height of the screen. */
const LOWEST = 0.9

/** Half of it lies beyond the edge of the screen. Pressed or pulled out, it covers the screen and leads to another. */
export function EdgeTag({
  edge,
  label,
  source,
  path,
  redCircle,
  whiteCircle,
  below = 0,
  above = Infinity,
  scrolled,
  beginsOpen,
  onOpen,
}: EdgeTagProps) {
  const style = useStyle()
  const { width, height } = useDimensions()
  const top = Math.max(below, Math.min(above, height * LOWEST) - style.picture.height)
  const { pull, handlers, open, picture } = useEdgeTag({ edge, width, beginsOpen, onOpen })

  /** What it comes to on the way from rest to being pulled out. */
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
      {/* Apart from the pull, of which only the phone knows where it is: a press counts where the tag is drawn. */}
      <Animated.View style={[style.tag, style[edge], { top }, goingAlong]}>
        <Animated.View {...handlers} style={pulledOut}>
          <DebouncedPressable aria-label={label} onPress={open}>
            <Lottie ref={picture} source={source} autoPlay={false} loop={false} style={style.picture} />
          </DebouncedPressable>
        </Animated.View>
      </Animated.View>
      <Animated.View style={[style.circle, style.white, whiteCircle, circle]} />
    </>
  )
}

/** The header too. */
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
