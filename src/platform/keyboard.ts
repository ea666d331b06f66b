import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/**
 * The scroll view keeps the focused field above the keyboard, which no system does by itself once the app reaches to the
 * screen's edges. The sticky view rides on the keyboard. Both need `PhoneRoot`.
 */
export { KeyboardAwareScrollView, KeyboardStickyView } from 'react-native-keyboard-controller'

export type KeyboardState = { visible: boolean; height: number }

const hidden: KeyboardState = { visible: false, height: 0 }

export function useKeyboard(): KeyboardState {
  const [state, setState] = useState(hidden)
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        setState({ visible: true, height: endCoordinates.height }),
      ),
      Keyboard.addListener('keyboardDidHide', () => setState(hidden)),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [])
  return state
}

export const dismissKeyboard = () => Keyboard.dismiss()

export const isKeyboardUp = () => Keyboard.isVisible()
