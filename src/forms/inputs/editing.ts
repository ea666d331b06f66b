import type { TextInput } from 'react-native'

type Change = { text: string; selection?: { end: number } }

/**
 * Returns the position of the caret after a change of the text. `change` is what the event reports, and `textBefore`
 * the text before it. Undefined means the end of the text.
 */
export function getCaretAfterChange(_input: TextInput, { text, selection }: Change, textBefore: string) {
  // Reads the event, not the field, in which the user may have typed more since.
  // For a text that it fills in, Android reports the caret too early: it is still at the start, and moves to the end.
  const isFilledIn = selection?.end === 0 && text.length > textBefore.length
  return isFilledIn ? undefined : selection?.end
}

/** Moves the caret of a text field to this position. */
export const setCaret = (input: TextInput, position: number) => input.setSelection(position, position)

/** Makes a text field as high as its text. Phones do this themselves, so nothing happens there. */
export const fitHeightToText = (_input: TextInput) => undefined

/**
 * Returns whether a change belongs to a text that is still being composed, as with a Chinese keyboard. Such a text must
 * not be reformatted. Always false on phones, which take care of this themselves.
 */
export const isComposing = (_event: unknown) => false

/**
 * Calls `listener` with the text when the user has finished composing it. Returns a function that removes the listener.
 * Phones never call it.
 */
export const addCompositionEndListener =
  (_input: TextInput, _listener: (text: string) => void): (() => void) =>
  () => {}
