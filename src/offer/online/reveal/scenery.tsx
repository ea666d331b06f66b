import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import OfferSkyPhoneAnimation from '@/assets/animations/OfferSkyPhoneAnimation.json'
import OfferSkyTabletAnimation from '@/assets/animations/OfferSkyTabletAnimation.json'
import { OfferRipple } from '@/assets/pictures/OfferRipple'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { useEntranceAnimation } from './useEntranceAnimation'

/**
 * Returns the size of the offer screen, in points. Usually that is the size of the window. If the window is too low for
 * the design, as on a phone in landscape, the screen is higher and scrolls.
 */
export function useOfferScreenSize() {
  const { windowWidth: width, height, responsiveSize } = useDimensions()
  return { width, height: Math.max(height, responsiveSize(667)) }
}

/** Shows the animated sky behind the offer. */
export function SkyBackground() {
  const { isTablet } = useDimensions()
  const size = useOfferScreenSize()
  return (
    <View aria-hidden style={[styles.layer, styles.sky]}>
      <Lottie
        source={isTablet ? OfferSkyTabletAnimation : OfferSkyPhoneAnimation}
        loop={false}
        speed={isTablet ? 1 : 1.5}
        resizeMode="cover"
        style={size}
      />
    </View>
  )
}

/** Shows rings that rise behind the offer. */
export function AnimatedRipple() {
  const { isTablet, formWidth, tabletFormSpacing } = useDimensions()
  const { width, height } = useOfferScreenSize()
  const opacity = useEntranceAnimation({ delay: 1400, duration: 500 })
  const rise = useEntranceAnimation({ delay: 1600, duration: 500 })
  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [height / 2, 0] })
  const place = { left: isTablet ? tabletFormSpacing : 0, width, height }
  return (
    <Animated.View aria-hidden style={[styles.ripple, place, { opacity, transform: [{ translateY }] }]}>
      <OfferRipple width={formWidth} height={formWidth} />
    </Animated.View>
  )
}

type AnimatedRedCardProps = {
  /** The part of the screen's height above the card, from 0 to 1. */
  heightRatio?: number
  /** The animation starts once this is true. Default: true. */
  startAnimate?: boolean
}

/** Shows the red card behind the offer. It slides in from below. */
export function AnimatedRedCard({ heightRatio = 0.4, startAnimate = true }: AnimatedRedCardProps) {
  const { width, height } = useOfferScreenSize()
  const rise = useEntranceAnimation({ delay: 800, duration: 600, startAnimate })
  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [height, height * heightRatio] })
  return <Animated.View style={[styles.redCard, { width, height, transform: [{ translateY }] }]} />
}

type AnimatedWhiteCardProps = {
  /** The card's least height, in points. */
  cardHeight?: number
  /** The animation starts once this is true. Default: true. */
  startAnimate?: boolean
  children?: ReactNode
}

/** Shows the white card that contains the offer. It fades in. */
export function AnimatedWhiteCard({ cardHeight, startAnimate = true, children }: AnimatedWhiteCardProps) {
  const style = useStyle()
  const opacity = useEntranceAnimation({ delay: 300, duration: 700, startAnimate })
  return (
    <Animated.View style={[style.whiteCard, !!cardHeight && { minHeight: cardHeight }, { opacity }]}>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  sky: { zIndex: 20, backgroundColor: COLORS.home_bg },
  ripple: { position: 'absolute', top: 0, zIndex: 25, pointerEvents: 'none' },
  redCard: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    zIndex: 25,
    borderRadius: 20,
    backgroundColor: COLORS.primary,
    pointerEvents: 'none',
  },
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  whiteCard: { minHeight: responsiveSize(350), borderRadius: 30, backgroundColor: COLORS.white },
}))
