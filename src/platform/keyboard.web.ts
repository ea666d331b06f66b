import type { ComponentType } from 'react'
import { View } from 'react-native'
import type { KeyboardState, KeyboardStickyView as PhoneStickyView } from './keyboard'

// A browser keeps its own keyboard out of the way.
export { ScrollView as KeyboardAwareScrollView } from 'react-native'
export const KeyboardStickyView = View as ComponentType as typeof PhoneStickyView

const hidden: KeyboardState = { visible: false, height: 0 }

export const useKeyboard = () => hidden

/** Only text fields bring up a keyboard: whatever else has the focus keeps it. */
export function dismissKeyboard() {
  const { activeElement } = document
  if (activeElement instanceof HTMLInputElement || activeElement instanceof HTMLTextAreaElement) activeElement.blur()
}

export const isKeyboardUp = () => false
