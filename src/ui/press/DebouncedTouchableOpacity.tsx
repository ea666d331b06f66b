import type { Ref } from 'react'
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native'
import { HitArea } from './HitArea'
import { usePressLock } from './usePressGuard'

/** A press this far outside of a small button still counts. */
export const HIT_SLOP = { top: 20, bottom: 20, left: 20, right: 20 }

export type DebouncedTouchableOpacityProps = Omit<TouchableOpacityProps, 'onPress'> & {
  onPress: () => void
  /** How long it ignores further presses. */
  debounceTime?: number
  ref?: Ref<View>
}

/** Dims while pressed, and acts once for a double press. */
export function DebouncedTouchableOpacity({
  onPress,
  debounceTime,
  hitSlop,
  children,
  ...rest
}: DebouncedTouchableOpacityProps) {
  return (
    <TouchableOpacity
      role="button"
      activeOpacity={0.6}
      delayPressIn={0}
      hitSlop={hitSlop}
      {...rest}
      onPress={usePressLock(onPress, debounceTime)}
    >
      {children}
      <HitArea slop={hitSlop} />
    </TouchableOpacity>
  )
}
