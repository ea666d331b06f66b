import type { ReactNode } from 'react'
import type { TouchableOpacityProps } from 'react-native'

/** Phones widen the touch area of a button by themselves. */
export const HitArea = (_: { slop: TouchableOpacityProps['hitSlop'] }): ReactNode => null
