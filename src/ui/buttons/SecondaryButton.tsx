/*
 * Presets `BaseButton` as a white button with a grey border, on top of the filled button's style.
 * One icon serves either side, depending on `rightIcon`, and shows only if `icon` is set. While
 * disabled, the label is grey even if the caller chose a colour.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { SendIcon } from '@/assets/icons/SendIcon'
import { COLORS } from '../colors'
import { BaseButton, useButtonStyle, type ButtonOptions } from './BaseButton'

type SecondaryButtonProps = ButtonOptions & { buttonStyle?: StyleProp<ViewStyle> }

/** The outlined variant of `Button`. */
export function SecondaryButton({
  icon = false,
  rightIcon = false,
  iconComponent = <SendIcon />,
  full = true,
  labelVariant = 'extra-bold',
  labelColor = COLORS.gray_900,
  labelSize = 13,
  uppercase = true,
  ...rest
}: SecondaryButtonProps) {
  const style = useButtonStyle()
  return (
    <BaseButton
      testID="button__touchableForSecondaryButton"
      {...{ full, labelVariant, labelSize, uppercase }}
      {...rest}
      labelColor={rest.disabled ? COLORS.gray_500 : labelColor}
      base={[style.button, styles.outlined]}
      left={icon && !rightIcon && iconComponent}
      right={icon && rightIcon && iconComponent}
    />
  )
}

/**
 * Must follow `style.button` in `base`, or the primary background would win over the white one.
 */
const styles = StyleSheet.create({
  outlined: { backgroundColor: COLORS.white, borderWidth: 1, borderColor: COLORS.gray_400 },
})
