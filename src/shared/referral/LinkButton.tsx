import { StyleSheet } from 'react-native'
import { COLORS } from '@/ui/colors'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

/** Shows a small link to information that few customers need. */
export const LinkButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <DebouncedTouchableOpacity role="link" style={styles.link} onPress={onPress}>
    <Text underline size={10} color={COLORS.gray_700}>
      {label}
    </Text>
  </DebouncedTouchableOpacity>
)

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44, minWidth: 44 },
})
