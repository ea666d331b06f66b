/*
 * Draws a bordered row with a document icon, a label and a chevron, by presetting `Button`. With
 * `icon` and `rightIcon` both set, `Button` puts `iconComponent` on the right, while
 * `leftIconComponent` fills the left side. The props after `rest` are fixed, so callers adjust the
 * box only through `btnStyle`.
 */
import { memo } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { COLORS } from '../colors'
import { useIcons } from '../dimensions'
import { Button, type ButtonProps } from './Button'

type FileButtonProps = Pick<ButtonProps, 'label' | 'onPress' | 'labelColor' | 'labelSize' | 'rightIconStyle'> & {
  btnStyle?: StyleProp<ViewStyle>
}

/** A row that opens a document. */
export function FileButton({ btnStyle, labelColor = COLORS.gray_900, labelSize = 14, ...rest }: FileButtonProps) {
  const { ICON_SIZE_S, BUTTON_ICON_SIZE } = useIcons()
  return (
    <Button
      {...{ labelColor, labelSize }}
      {...rest}
      icon
      rightIcon
      leftIconComponent={<DocumentIcon {...ICON_SIZE_S} />}
      iconComponent={<ChevronRightIcon {...BUTTON_ICON_SIZE} />}
      labelVariant="regular"
      labelStyle={styles.label}
      uppercase={false}
      buttonStyle={[styles.row, btnStyle]}
    />
  )
}

/** A `FileButton` with the default look. */
type DocumentButtonProps = Pick<FileButtonProps, 'label' | 'onPress'>
export const DocumentButton = memo(function DocumentButton({ label, onPress }: DocumentButtonProps) {
  return <FileButton label={label} onPress={onPress} />
})

/**
 * `BaseButton` applies these row styles after its own margin, so the 16 points replace the 0 of
 * its default `none`. Likewise, `label` overrides the centred text.
 */
const styles = StyleSheet.create({
  row: {
    justifyContent: 'space-between',
    marginVertical: 16,
    paddingHorizontal: 20,
    borderWidth: 1,
    borderColor: COLORS.gray_300,
    backgroundColor: COLORS.gray_100,
  },
  label: { textAlign: 'left' },
})
