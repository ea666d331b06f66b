import type { TextInput } from 'react-native'

/** Where the caret stands after a change. A phone says it with the change: by now more may have been typed. */
export const readCaret = (_input: TextInput, change?: { text: string; selection?: { end: number } }) =>
  change?.selection?.end

export const placeCaret = (input: TextInput, at: number) => input.setSelection(at, at)

/** Makes a field as high as its text. Phones do that by themselves. */
export const fitHeight = (_input: TextInput) => undefined

/** Whether the text is being put together, as Chinese is, and must be left alone. Phones look after that themselves. */
export const isComposing = (_event: unknown) => false

/** Reports the text when it has been put together. Gives what ends that. */
export const onComposed =
  (_input: TextInput, _listener: (text: string) => void): (() => void) =>
  () => {}
