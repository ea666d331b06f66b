import type { Ref } from 'react'
import { Pressable, type PressableProps, type View } from 'react-native'
import { HitArea } from './HitArea'
import { useThrottledPress } from './pressHandlers'

type DebouncedPressableProps = Omit<PressableProps, 'onPress'> & {
  onPress: () => void
  debounceTime?: number
  ref?: Ref<View>
}

/** Treats a double press as one. It doesn't change its look while pressed. */
export const DebouncedPressable = ({ onPress, debounceTime, children, ...rest }: DebouncedPressableProps) => (
  <Pressable role="button" {...rest} onPress={useThrottledPress(onPress, debounceTime)}>
    {state => (
      <>
        {typeof children === 'function' ? children(state) : children}
        <HitArea slop={rest.hitSlop} />
      </>
    )}
  </Pressable>
)
