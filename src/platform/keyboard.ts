import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/**
 * `KeyboardAwareScrollView` keeps the focused text field above the keyboard. No system does that for an app that is
 * drawn behind the system bars. `KeyboardStickyView` moves up and down with the keyboard. Both need
 * `PlatformProviders`.
 */
export { KeyboardAwareScrollView, KeyboardStickyView } from 'react-native-keyboard-controller'

/** `height` is in points. */
export type KeyboardState = { visible: boolean; height: number }

const hidden: KeyboardState = { visible: false, height: 0 }

/**
 * Returns whether the phone's keyboard is visible, and its height. Renders the component again when that changes. A
 * keyboard that was open before the component was mounted counts as hidden until it changes.
 */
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

/** Returns whether the keyboard is visible now. `useKeyboard` also follows changes. */
export const isKeyboardVisible = () => Keyboard.isVisible()
