import type { TextInput } from 'react-native'
import type * as phone from './editing'

const elementOf = (input: TextInput) => input as unknown as HTMLInputElement

/** Returns the present position of the caret, or undefined if the field doesn't report it. */
export const getCaretAfterChange: typeof phone.getCaretAfterChange = input =>
  elementOf(input).selectionStart ?? undefined

/**
 * Moves the caret of a text field to this position. Does nothing if the field doesn't have the focus, or is for an
 * e-mail address.
 */
export const setCaret: typeof phone.setCaret = (input, position) => {
  const element = elementOf(input)
  // Fields for e-mail addresses have no selection. A field without the focus would take it.
  if (element.selectionStart !== null && document.activeElement === element)
    element.setSelectionRange(position, position)
}

/** Makes a text field as high as its text. On a hidden screen, the field keeps its height. */
export const fitHeightToText: typeof phone.fitHeightToText = input => {
  const element = elementOf(input)
  const { height } = element.style
  element.style.height = '0'
  // On a hidden screen nothing can be measured, so the field keeps its height.
  element.style.height = element.scrollHeight ? `${element.scrollHeight}px` : height
}

/** Returns whether an input event belongs to a text that is still being composed, as with a Chinese keyboard. */
export const isComposing: typeof phone.isComposing = event => !!(event as InputEvent).isComposing

/**
 * Calls `listener` with the field's text whenever the user has finished composing characters, as with a Chinese
 * keyboard. Returns a function that removes the listener.
 */
export const addCompositionEndListener: typeof phone.addCompositionEndListener = (input, listener) => {
  const element = elementOf(input)
  const callListener = () => listener(element.value)
  element.addEventListener('compositionend', callListener)
  return () => element.removeEventListener('compositionend', callListener)
}
