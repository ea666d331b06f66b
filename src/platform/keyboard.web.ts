import { Fragment } from 'react'
import type { ComponentType } from 'react'
import { View } from 'react-native'
import type { KeyboardState, KeyboardStickyView as PhoneStickyView } from './keyboard'

// A browser keeps its own keyboard out of the way.
export { ScrollView as KeyboardAwareScrollView } from 'react-native'
export const KeyboardProvider = Fragment
export const KeyboardStickyView = View as ComponentType as typeof PhoneStickyView

const hidden: KeyboardState = { visible: false, height: 0 }

export const useKeyboard = () => hidden

export function dismissKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
