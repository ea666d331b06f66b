import type { RefObject } from 'react'
import type { TextInput } from 'react-native'

type History = {
  input: RefObject<TextInput | null>
  multiline: boolean
  value: string
  onChangeText: (text: string) => void
}

/** Lets people undo what they typed. Phones see to that themselves. */
export const useHistory = (_: History) => undefined
