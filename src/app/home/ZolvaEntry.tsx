import { Animated, StyleSheet } from 'react-native'
import ZolvaTagAnimation from '@/assets/animations/ZolvaTagAnimation.json'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { useTag } from './useTag'

/** The tag at the edge of the home screen. Pressed or pulled out, it covers the screen and opens the account area. */
export function ZolvaEntry() {
  const style = useStyle()
  const t = useTexts()
  const { width } = useDimensions()
  const { offset, handlers, open, picture } = useTag(width)

  /** What it comes to when the tag is pulled out by a quarter of the width; it goes on at that pace. */
  const pulled = <Value extends number | string>(none: Value, aQuarter: Value) =>
    offset.interpolate({ inputRange: [-width / 4, 0], outputRange: [aQuarter, none] as number[] | string[] })
  const circle = { transform: [{ scale: pulled(0, 3.75) }] }
  const place = {
    transform: [{ translateX: offset }, { translateY: pulled(0, 100) }, { rotate: pulled('0deg', '-22.5deg') }],
  }
  return (
    <>
      <Animated.View style={[style.veil, { opacity: pulled(0, 0.4) }]} />
      <Animated.View style={[style.redCircle, circle]} />
      <Animated.View {...handlers} style={[style.tag, place]}>
        <DebouncedPressable aria-label={t('spoken.zolva')} onPress={open}>
          <Lottie ref={picture} source={ZolvaTagAnimation} autoPlay={false} loop={false} style={style.picture} />
        </DebouncedPressable>
      </Animated.View>
      <Animated.View style={[style.whiteCircle, circle]} />
    </>
  )
}

/** The header too. */
const OVER_ALL = { position: 'absolute', zIndex: 2 } as const

const useStyle = makeStyle(({ width, height, responsiveSize }) => {
  /** Its middle lies on the right edge. */
  const circle = (diameter: number) =>
    ({
      ...OVER_ALL,
      right: -diameter / 2,
      width: diameter,
      height: diameter,
      borderRadius: diameter / 2,
      pointerEvents: 'none',
    }) as const
  return {
    veil: { ...StyleSheet.absoluteFill, ...OVER_ALL, backgroundColor: COLORS.primary, pointerEvents: 'none' },
    redCircle: { ...circle(width / 2), bottom: height * 0.1, backgroundColor: COLORS.primary },
    whiteCircle: { ...circle(width / 2.2), top: height * 0.1, backgroundColor: COLORS.white },
    tag: { ...OVER_ALL, right: -responsiveSize(110) / 2, bottom: height * 0.1, userSelect: 'none' },
    picture: { width: responsiveSize(110), height: responsiveSize(200) },
  }
})
