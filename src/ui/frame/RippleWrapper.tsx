import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { RingInner } from '@/assets/pictures/RingInner'
import { RingMiddle } from '@/assets/pictures/RingMiddle'
import { RingOuter } from '@/assets/pictures/RingOuter'
import { isIOS, useDimensions } from '../dimensions'

/** The offset at which the rings of a header continue those of the screen below it. */
export const RIPPLE_TOP = { top: isIOS ? 8 : 20 }

const RIPPLE_SIZE = 250
const RIPPLE_DIFF = 60

type RippleWrapperProps = {
  /** Diameter of the outer ring. */
  size?: number
  /** About how much smaller each ring is than the one around it. */
  diff?: number
  style?: StyleProp<ViewStyle>
}

/** Decorates a red background with three rings, one inside the other. */
export function RippleWrapper({ size = RIPPLE_SIZE, diff = RIPPLE_DIFF, style }: RippleWrapperProps) {
  const { responsiveSize } = useDimensions()
  const rings = [
    { Ring: RingOuter, side: size, top: 0 },
    { Ring: RingMiddle, side: size - diff, top: diff / 2 },
    { Ring: RingInner, side: size - 2 * diff - 5, top: diff },
  ]
  return (
    <View style={[styles.rings, style]}>
      {rings.map(({ Ring, side, top }) => (
        // This view has the offset. On the SVG itself, browsers ignore it when they save the screen as an image.
        <View key={side} style={[styles.ring, { top: responsiveSize(top) }]}>
          <Ring width={responsiveSize(side)} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  rings: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'none' },
  ring: { position: 'absolute' },
})
