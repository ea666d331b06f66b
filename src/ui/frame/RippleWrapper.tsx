import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { RingInner } from '@/assets/pictures/RingInner'
import { RingMiddle } from '@/assets/pictures/RingMiddle'
import { RingOuter } from '@/assets/pictures/RingOuter'
import { isIOS, useDimensions } from '../dimensions'

/** Where the rings of a header and of the screen under it meet. */
export const RIPPLE_TOP = { top: isIOS ? 8 : 20 }

export const RIPPLE_SIZE = 250
export const RIPPLE_DIFF = 60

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
  const ring = (side: number, top: number) => ({
    width: responsiveSize(side),
    style: { position: 'absolute', top: responsiveSize(top) } as const,
  })
  return (
    <View style={[styles.rings, style]}>
      <RingOuter {...ring(size, 0)} />
      <RingMiddle {...ring(size - diff, diff / 2)} />
      <RingInner {...ring(size - 2 * diff - 5, diff)} />
    </View>
  )
}

const styles = StyleSheet.create({
  rings: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'none' },
})
