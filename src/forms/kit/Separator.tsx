import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { RoundedTopShadow } from '@/assets/pictures/RoundedTopShadow'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'

type SeparatorProps = {
  /** The space above and below, in points. */
  vert?: number
  /** The space on both sides, in points. */
  hori?: number
  transparent?: boolean
  style?: StyleProp<ViewStyle>
}

export const Separator = ({ vert = 25, hori = 0, transparent = false, style }: SeparatorProps) => (
  <View
    testID="Separator_test"
    style={[{ height: 1, marginVertical: vert, marginHorizontal: hori }, !transparent && styles.line, style]}
  />
)

/** Shows the curved upper edge of a card that overlaps the one above it. */
export function SeparatorRounded({ style }: { style?: StyleProp<ViewStyle> }) {
  const { isTablet, width, responsiveSize } = useDimensions()
  return (
    <View style={[styles.edge, style]}>
      <RoundedTopShadow width={isTablet ? width : '100%'} height={responsiveSize(40)} />
    </View>
  )
}

const styles = StyleSheet.create({
  line: { backgroundColor: COLORS.gray_300 },
  edge: { alignItems: 'center' },
})
