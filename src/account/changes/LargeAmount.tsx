import { StyleSheet, View } from 'react-native'
import { formatAmount } from '@/core/helpers/formats'
import { Text } from '@/ui/Text'

/** Shows an amount in Hong Kong dollars in large digits, or a dash if it is 0 or missing. */
export const LargeAmount = ({ amount }: { amount?: number | null }) => (
  <View style={styles.row}>
    <Text variant="bold">HK$</Text>
    <Text variant="extra-bold" size={36}>
      {amount ? formatAmount(amount) : '–'}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 6 },
})
