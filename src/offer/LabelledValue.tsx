import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Shows a value below its label, or "N/A" without a value. All cells of a row have the same width. */
export const LabelledValue = ({ label, value }: { label: string; value?: string }) => (
  <View collapsable={false} style={styles.cell}>
    <Text size={12} color={COLORS.gray_700}>
      {label}
    </Text>
    <Text variant="bold" color={COLORS.gray_900}>
      {value || 'N/A'}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  cell: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
})
