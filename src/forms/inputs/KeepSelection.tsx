import type { ReactNode, RefObject } from 'react'
import type { TextInput } from 'react-native'

type KeepSelectionProps = { input: RefObject<TextInput | null>; children: ReactNode }

/** Shows its children. Only browsers lose the selection of a text field when its text is reformatted. */
export const KeepSelection = ({ children }: KeepSelectionProps) => children
