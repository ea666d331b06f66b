import type { Ref } from 'react'
import type { PressableProps, View } from 'react-native'
import { HitArea } from './HitArea'
import { Pressable } from './Pressable'
import { useThrottledPress } from './pressHandlers'

type DebouncedPressableProps = Omit<PressableProps, 'onPress'> & {
  onPress: () => void
  /** How many milliseconds further presses are ignored after a press. */
  debounceTime?: number
  ref?: Ref<View>
}

/**
 * A button that treats a double press as one. Unlike `DebouncedTouchableOpacity`, it doesn't dim while it is pressed.
 */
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
