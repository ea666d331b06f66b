import { StyleSheet } from 'react-native'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { Pressable } from '@/ui/press/Pressable'
import { useThrottledPress } from '@/ui/press/pressHandlers'
import { Text } from '@/ui/Text'
import { useIsAccidentalTap } from './SheetPages'

type SheetRowProps = {
  label: string
  isCurrent?: boolean
  isCentred?: boolean
  numberOfLines?: number
  onPress: () => void
  testID?: string
}

/** Shows one row of a sheet's list, as a radio button. */
export function SheetRow({ label, isCurrent = false, isCentred, numberOfLines, onPress, testID }: SheetRowProps) {
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  const press = useThrottledPress(onPress)
  const isSecondTap = useIsAccidentalTap()
  return (
    <Pressable
      role="radio"
      aria-checked={isCurrent}
      testID={testID}
      style={({ pressed }) => [style.row, isCentred && styles.centred, pressed && styles.pressed]}
      onPress={() => isSecondTap() || press()}
    >
      <Text numberOfLines={numberOfLines} color={isCurrent ? COLORS.primary : COLORS.gray_900} style={styles.label}>
        {label}
      </Text>
      {isCurrent && <CheckIcon {...BUTTON_ICON_SIZE} color={COLORS.primary} />}
    </Pressable>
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
