import { StyleSheet } from 'react-native'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

type SheetRowProps = {
  label: string
  isCurrent?: boolean
  isCentred?: boolean
  numberOfLines?: number
  onPress: () => void
  testID?: string
}

/** One row of a sheet's list. */
export function SheetRow({ label, isCurrent = false, isCentred, numberOfLines, onPress, testID }: SheetRowProps) {
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  return (
    <DebouncedPressable
      role="radio"
      aria-checked={isCurrent}
      testID={testID}
      style={({ pressed }) => [style.row, isCentred && styles.centred, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text numberOfLines={numberOfLines} color={isCurrent ? COLORS.primary : COLORS.gray_900} style={styles.label}>
        {label}
      </Text>
      {isCurrent && <CheckIcon {...BUTTON_ICON_SIZE} color={COLORS.primary} />}
    </DebouncedPressable>
  )
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  pressed: { backgroundColor: COLORS.gray_200 },
  label: { flexShrink: 1 },
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: responsiveSize(50),
    paddingHorizontal: 20,
  },
}))
