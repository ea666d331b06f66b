import { Fragment } from 'react'
import type { KeyboardState } from './keyboard'

// A browser keeps its own keyboard out of the way.
export { ScrollView as KeyboardAwareScrollView } from 'react-native'
export const KeyboardProvider = Fragment

const hidden: KeyboardState = { visible: false, height: 0 }

export const useKeyboard = () => hidden

export function dismissKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
