import type { Ref } from 'react'
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native'

export type TouchableProps = Omit<TouchableOpacityProps, 'role' | 'accessibilityRole'> & {
  /** The roles that both iOS and Android announce. */
  role?: 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab'
  ref?: Ref<View>
}

/** Dims while pressed. It sets the role twice, because on phones `TouchableOpacity` only knows `accessibilityRole`. */
export const Touchable = ({ role = 'button', ...rest }: TouchableProps) => (
  <TouchableOpacity role={role} accessibilityRole={role} activeOpacity={0.6} delayPressIn={0} {...rest} />
)
