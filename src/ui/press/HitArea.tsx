import type { ReactNode } from 'react'
import type { TouchableOpacityProps } from 'react-native'

/** Renders nothing: phones widen a button's touch area themselves, by its `hitSlop`. */
export const HitArea = (_: { slop: TouchableOpacityProps['hitSlop'] }): ReactNode => null
