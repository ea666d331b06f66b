import type { Ref } from 'react'
import { Pressable as NativePressable, type PressableProps, type View } from 'react-native'
import { rememberPress } from './pressHandlers'

/**
 * React Native's `Pressable`, to which the screen reader's focus returns after a popup or the loading overlay. A double
 * press calls `onPress` twice, unlike on `DebouncedPressable`.
 */
export const Pressable = ({ onPress, ...rest }: PressableProps & { ref?: Ref<View> }) => (
  <NativePressable {...rest} onPress={rememberPress(onPress)} />
)
