import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { SendIcon } from '@/assets/icons/SendIcon'
import { COLORS } from '../colors'
import { ButtonFrame, type ButtonOptions } from './ButtonFrame'

type TextButtonProps = ButtonOptions & { btnStyle?: StyleProp<ViewStyle>; underline?: boolean }

/** An action of words only: cancel, disagree, not now. */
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
    <ButtonFrame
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
