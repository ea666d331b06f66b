import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { RoundedTop } from '@/assets/pictures/RoundedTop'
import { RoundedTopShadow } from '@/assets/pictures/RoundedTopShadow'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { RIPPLE_TOP, RippleWrapper } from './RippleWrapper'

export type FrameOptions = {
  /** Runs under the system's bars. */
  fullHeight?: boolean
  /** The panel's rounded top throws a shadow. */
  shadowTop?: boolean
  hideTop?: boolean
  hideRipple?: boolean
  rippleSize?: number
  rippleDiff?: number
  /** From the top of the frame to the panel. Without it, or with 0, the panel begins under the header. */
  roundedTopMargin?: number
  /** Lies behind the panel. */
  customBackground?: ReactNode
  outerContainerStyle?: StyleProp<ViewStyle>
  safeAreaStyle?: StyleProp<ViewStyle>
  /** Stays at the bottom of the frame. */
  footer?: ReactNode
  /** Leaves out the room between the content and the footer. */
  noFooterSpacing?: boolean
  /** On a tablet the content stands in the middle column. */
  paddingForTablet?: boolean
}

type FrameProps<Panel> = Omit<FrameOptions, 'noFooterSpacing' | 'paddingForTablet'> & {
  panel: (rest: Panel) => ReactNode
}

/**
 * Red ground with rings, on which a white panel with a rounded top begins just under the header. The panel gets
 * whatever is no option of the frame.
 */
export function Frame<Panel extends object>({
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
}: FrameProps<Panel> & Panel) {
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
