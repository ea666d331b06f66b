import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { RingInner } from '@/assets/pictures/RingInner'
import { RingMiddle } from '@/assets/pictures/RingMiddle'
import { RingOuter } from '@/assets/pictures/RingOuter'
import { isIOS, useDimensions } from '../dimensions'

/** Where the rings of a header and of the screen under it meet. */
export const RIPPLE_TOP = { top: isIOS ? 8 : 20 }

const RIPPLE_SIZE = 250
const RIPPLE_DIFF = 60

type RippleWrapperProps = {
  /** Of the outer ring. */
  size?: number
  /** From one ring to the next. */
  diff?: number
  style?: StyleProp<ViewStyle>
}

/** Three rings, one inside the other, that decorate red ground. */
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
        // Where a browser takes a picture of it, a drawing itself can't be moved.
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
