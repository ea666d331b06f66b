import type { Ref } from 'react'
import { Pressable, type PressableProps, type View } from 'react-native'

type KeyPress = { nativeEvent: { key: string }; preventDefault: () => void }

type CheckableProps = Omit<PressableProps, 'onPress' | 'role'> & {
  role?: 'checkbox' | 'radio'
  onPress: () => void
  ref?: Ref<View>
}

/**
 * Wraps the content of a check box or radio button, and makes it pressable. In browsers the space bar presses it too,
 * which `Pressable` supports only for buttons.
 */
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
