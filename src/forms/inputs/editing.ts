import type { TextInput } from 'react-native'

type Change = { text: string; selection?: { end: number } }

/**
 * Where the caret stands after a change, if the system tells. A phone says it with the change: by now more may have been typed.
 * Only of a text that it fills in Android tells too early: the caret still stands before it, and goes to its end.
 */
export function readCaret(_input: TextInput, { text, selection }: Change, before: string) {
  const isFilledIn = selection?.end === 0 && text.length > before.length
  return isFilledIn ? undefined : selection?.end
}

export const placeCaret = (input: TextInput, at: number) => input.setSelection(at, at)

/** Makes a field as high as its text. Phones do that by themselves. */
export const fitHeight = (_input: TextInput) => undefined

/** Whether the text is being put together, as Chinese is, and must be left alone. Phones look after that themselves. */
export const isComposing = (_event: unknown) => false

/** Reports the text when it has been put together. Gives what ends that. */
export const onComposed =
  (_input: TextInput, _listener: (text: string) => void): (() => void) =>
  () => {}
