import type { Ref } from 'react'
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native'

export type TouchableProps = Omit<TouchableOpacityProps, 'role' | 'accessibilityRole'> & {
  /** Those that both systems say. */
  role?: 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab'
  ref?: Ref<View>
}

/** Dims while pressed. On phones React Native's own knows its role by the older name alone. */
export const Touchable = ({ role = 'button', ...rest }: TouchableProps) => (
  <TouchableOpacity role={role} accessibilityRole={role} activeOpacity={0.6} delayPressIn={0} {...rest} />
)
