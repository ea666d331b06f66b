import type { ComponentType } from 'react'
import { View } from 'react-native'
import type { KeyboardState, KeyboardStickyView as PhoneStickyView } from './keyboard'

// Browsers keep the focused text field above their keyboard without help.
export { ScrollView as KeyboardAwareScrollView } from 'react-native'
export const KeyboardStickyView = View as ComponentType as typeof PhoneStickyView

const hidden: KeyboardState = { visible: false, height: 0 }

/** Always reports a hidden keyboard. Browsers make room for their keyboard without help. */
export const useKeyboard = () => hidden

/** Closes the browser's keyboard by taking the focus from the input field. */
export function dismissKeyboard() {
  const { activeElement } = document
  if (activeElement instanceof HTMLInputElement || activeElement instanceof HTMLTextAreaElement) activeElement.blur()
}

/** Always returns false, like `useKeyboard`. */
export const isKeyboardVisible = () => false
