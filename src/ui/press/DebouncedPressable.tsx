import type { Ref } from 'react'
import { Pressable, type PressableProps, type View } from 'react-native'
import { HitArea } from './HitArea'
import { usePressLock } from './usePressGuard'

type DebouncedPressableProps = Omit<PressableProps, 'onPress'> & {
  onPress: () => void
  debounceTime?: number
  ref?: Ref<View>
}

/** Acts once for a double press, and shows nothing of it. */
export const DebouncedPressable = ({ onPress, debounceTime, children, ...rest }: DebouncedPressableProps) => (
  <Pressable role="button" {...rest} onPress={usePressLock(onPress, debounceTime)}>
    {state => (
      <>
        {typeof children === 'function' ? children(state) : children}
        <HitArea slop={rest.hitSlop} />
      </>
    )}
  </Pressable>
)
