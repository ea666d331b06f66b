import type { Ref } from 'react'
import { Pressable, type PressableProps, type View } from 'react-native'

type KeyPress = { nativeEvent: { key: string }; preventDefault: () => void }

type CheckableProps = Omit<PressableProps, 'onPress' | 'role'> & {
  role?: 'checkbox' | 'radio'
  onPress: () => void
  ref?: Ref<View>
}

/** Whatever can be ticked. In a browser the space bar ticks it too, which it does by itself for buttons alone. */
export function Checkable({ role = 'checkbox', onPress, ...rest }: CheckableProps) {
  const keys = {
    onKeyDown(event: KeyPress) {
      if (event.nativeEvent.key !== ' ' || rest.disabled) return
      event.preventDefault()
      onPress()
    },
  }
  return <Pressable role={role} {...rest} {...keys} onPress={onPress} />
}
