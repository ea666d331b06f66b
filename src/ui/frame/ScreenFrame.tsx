import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { RoundedTop } from '@/assets/pictures/RoundedTop'
import { RoundedTopShadow } from '@/assets/pictures/RoundedTopShadow'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { RIPPLE_TOP, RippleWrapper } from './RippleWrapper'

export type ScreenFrameOptions = {
  /** Extends behind the system bars. */
  fullHeight?: boolean
  /** Adds a shadow above the panel's rounded top. */
  shadowTop?: boolean
  /** Leaves out the panel's rounded top. The panel then begins at the top of the frame. */
  hideTop?: boolean
  hideRipple?: boolean
  rippleSize?: number
  rippleDiff?: number
  /** Distance from the top of the frame to the panel. Without it, or with 0, the panel begins below the header. */
  roundedTopMargin?: number
  /** Shown behind the panel. */
  customBackground?: ReactNode
  outerContainerStyle?: StyleProp<ViewStyle>
  safeAreaStyle?: StyleProp<ViewStyle>
  /** Stays at the bottom of the frame. */
  footer?: ReactNode
  /** Leaves out the space between the content and the footer. */
  noFooterSpacing?: boolean
  /** Puts the content into a narrower, centred column on tablets. */
  paddingForTablet?: boolean
}

type ScreenFrameProps<Panel> = Omit<ScreenFrameOptions, 'noFooterSpacing' | 'paddingForTablet'> & {
  panel: (rest: Panel) => ReactNode
}

/**
 * The layout that most screens share: a red background with rings, and below the header a white panel. Other props are
 * passed on to the panel.
 */
export function ScreenFrame<Panel extends object>({
  fullHeight = false,
  shadowTop = false,
  hideTop = false,
  hideRipple = false,
  rippleSize,
  rippleDiff,
  roundedTopMargin,
  customBackground,
  outerContainerStyle,
  safeAreaStyle,
  footer,
  panel,
  ...rest
}: ScreenFrameProps<Panel> & Panel) {
  const { HEADER_HEIGHT, responsiveSize } = useDimensions()
  const Outside = fullHeight ? View : SafeAreaView
  const top = roundedTopMargin || HEADER_HEIGHT
  const shadow = responsiveSize(10)
  return (
    <Outside style={[styles.outside, safeAreaStyle]}>
      <View style={styles.inside}>
        <View style={styles.ground} />
        <View style={[styles.inside, outerContainerStyle]}>
          {!hideRipple && <RippleWrapper size={rippleSize} diff={rippleDiff} style={RIPPLE_TOP} />}
          {!hideTop && (
            <View style={[styles.top, { marginTop: shadowTop ? top - shadow : top }]}>
              {shadowTop ? (
                <RoundedTopShadow width="100%" height={responsiveSize(30) + shadow} />
              ) : (
                <RoundedTop width="100%" height={responsiveSize(30)} />
              )}
            </View>
          )}
          {customBackground}
          {panel(rest as unknown as Panel)}
          {footer}
        </View>
      </View>
    </Outside>
  )
}

const styles = StyleSheet.create({
  outside: { flex: 1, backgroundColor: COLORS.white },
  ground: { position: 'absolute', top: 0, left: 0, right: 0, height: '50%', backgroundColor: COLORS.primary },
  inside: { flex: 1 },
  top: { zIndex: 20, pointerEvents: 'none' },
})
