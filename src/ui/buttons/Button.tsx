import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SendIcon } from '@/assets/icons/SendIcon'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { ButtonFrame, useButtonStyle, type ButtonOptions } from './ButtonFrame'

export type ButtonProps = ButtonOptions & {
  buttonStyle?: StyleProp<ViewStyle>
  /** Shown even without `icon`. */
  leftIconComponent?: ReactNode
  /** In place of `iconComponent`, when the icon stands on the right. */
  rightIconComponent?: ReactNode
  rightIconStyle?: StyleProp<ViewStyle>
}

const OwnIcon = () => <SendIcon width={useDimensions().moderateScale(22)} color={COLORS.white} />

/** What a screen or a popup wants next. */
export function Button({
  icon = false,
  rightIcon = false,
  iconComponent = <OwnIcon />,
  leftIconComponent,
  rightIconComponent = iconComponent,
  full = true,
  labelVariant = 'extra-bold',
  labelColor = COLORS.white,
  labelSize = 13,
  uppercase = true,
  ...rest
}: ButtonProps) {
  const style = useButtonStyle()
  return (
    <ButtonFrame
      testID="button__touchable"
      {...{ full, labelVariant, labelColor, labelSize, uppercase }}
      {...rest}
      base={style.button}
      left={leftIconComponent ?? (icon && !rightIcon && iconComponent)}
      right={icon && rightIcon && rightIconComponent}
    />
  )
}
