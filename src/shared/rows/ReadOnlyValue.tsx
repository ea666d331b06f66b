import { View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

/** Shows a value that can't be edited, below its label. */
export const ReadOnlyValue = ({ label, value }: { label: string; value: string }) => (
  <View>
    <Text size={12} color={COLORS.gray_700}>
      {label}
    </Text>
    <Text variant="bold">{value}</Text>
  </View>
)
