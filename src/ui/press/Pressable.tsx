import type { Ref } from 'react'
import { Pressable as NativePressable, type PressableProps, type View } from 'react-native'
import { getKeyboardProps, withFocusReturn } from './pressHandlers'

/**
 * Shows React Native's `Pressable`. After a popup or the loading overlay, the screen reader's focus returns to it. A
 * double press calls `onPress` twice, unlike on `DebouncedPressable`.
 */
export function Pressable({ onPress, ...rest }: PressableProps & { ref?: Ref<View> }) {
  const press = withFocusReturn(onPress)
  return (
    <NativePressable {...rest} {...getKeyboardProps(rest.role, rest.disabled ? undefined : press)} onPress={press} />
  )
}
