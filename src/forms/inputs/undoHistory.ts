import type { RefObject } from 'react'
import type { TextInput } from 'react-native'

type UndoHistoryOptions = {
  input: RefObject<TextInput | null>
  multiline: boolean
  value: string
  onChangeText: (text: string) => void
}

/** Adds undo and redo to a text field in browsers. Phones have their own, so nothing happens there. */
export const useUndoHistory = (_: UndoHistoryOptions) => undefined
