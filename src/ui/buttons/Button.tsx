import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SendIcon } from '@/assets/icons/SendIcon'
import { COLORS } from '../colors'
import { useDimensions } from '../dimensions'
import { BaseButton, useButtonStyle, type ButtonOptions } from './BaseButton'

export type ButtonProps = ButtonOptions & {
  buttonStyle?: StyleProp<ViewStyle>
  /** Shown even if `icon` is false. */
  leftIconComponent?: ReactNode
  /** Replaces `iconComponent` when the icon is on the right. */
  rightIconComponent?: ReactNode
  rightIconStyle?: StyleProp<ViewStyle>
}

const OwnIcon = () => <SendIcon width={useDimensions().moderateScale(22)} color={COLORS.white} />

/** The filled button for the main action of a screen or popup. */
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
    <BaseButton
      testID="button__touchable"
      {...{ full, labelVariant, labelColor, labelSize, uppercase }}
      {...rest}
      base={style.button}
      left={leftIconComponent ?? (icon && !rightIcon && iconComponent)}
      right={icon && rightIcon && rightIconComponent}
    />
  )
}
