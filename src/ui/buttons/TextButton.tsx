/*
 * Presets `BaseButton` with a small bold label and no border or background of its own. Unlike the
 * other buttons it does not stretch unless `full` is set. The caller's `labelStyle` comes after
 * the underline and can override it.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { SendIcon } from '@/assets/icons/SendIcon'
import { COLORS } from '../colors'
import { BaseButton, type ButtonOptions } from './BaseButton'

type TextButtonProps = ButtonOptions & { btnStyle?: StyleProp<ViewStyle>; underline?: boolean }

/** A button without a box, for minor actions such as "cancel" or "not now". */
export function TextButton({
  btnStyle,
  underline = false,
  icon = false,
  rightIcon = false,
  iconComponent = <SendIcon />,
  size = 'xs',
  labelVariant = 'bold',
  labelColor = COLORS.gray_800,
  labelSize = 11,
  labelStyle,
  ...rest
}: TextButtonProps) {
  return (
    <BaseButton
      testID="button__touchableForTextButton"
      {...{ size, labelVariant, labelColor, labelSize }}
      {...rest}
      labelStyle={[underline && styles.underlined, labelStyle]}
      base={styles.button}
      buttonStyle={btnStyle}
      left={icon && !rightIcon && iconComponent}
      right={icon && rightIcon && iconComponent}
    />
  )
}

/**
 * `minHeight` keeps the button tall enough to press: at scale 1, an 11-point label has a
 * 16.5-point line, and the `xs` padding adds 20, which gives only 36.5.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    minHeight: 44,
    borderRadius: 12,
  },
  underlined: { textDecorationLine: 'underline' },
})
