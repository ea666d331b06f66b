import { ScrollView, StyleSheet } from 'react-native'
import { KEEP_INPUT_FOCUS } from '@/forms/inputs/TextBox'
import { COLORS } from '@/ui/colors'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

export type Chip = {
  label: string
  /** The chip's amount is the chosen one. */
  isMarked?: boolean
  onPress: () => void
}

/** Shows suggested amounts in a row. They can be pressed while the keyboard is open. */
export const SuggestionChips = ({ chips }: { chips: readonly Chip[] }) => (
  <ScrollView
    horizontal
    bounces={false}
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.row}
  >
    {chips.map(({ label, isMarked = false, onPress }) => (
      <DebouncedTouchableOpacity
        key={label}
        aria-pressed={isMarked}
        debounceTime={200}
        style={[styles.chip, isMarked && styles.marked]}
        onPress={onPress}
        {...KEEP_INPUT_FOCUS}
      >
        <Text size={12} color={COLORS.gray_800}>
          {label}
        </Text>
      </DebouncedTouchableOpacity>
    ))}
  </ScrollView>
)

const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'center', gap: 8, paddingVertical: 4 },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: COLORS.gray_300,
    backgroundColor: COLORS.gray_300,
  },
  marked: { borderColor: COLORS.gray_800 },
})
