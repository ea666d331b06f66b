import { StyleSheet, View } from 'react-native'
import { formatAmount } from '@/core/helpers/formats'
import { Text } from '@/ui/Text'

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
