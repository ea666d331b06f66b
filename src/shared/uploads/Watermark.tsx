import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Marks a document as a copy. */
export const Watermark = ({ size = 16 }: { size?: number }) => (
  <View aria-hidden style={styles.layer}>
    <Text variant="bold" size={size} color={`${COLORS.primary}88`} style={styles.word}>
      COPY
    </Text>
  </View>
)

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  word: { transform: [{ rotate: '-45deg' }] },
})
