import type { ReactNode, RefObject } from 'react'
import type { TextInput } from 'react-native'

type KeepSelectionProps = { input: RefObject<TextInput | null>; children: ReactNode }

/** Phones select no text by themselves when a field gets the focus. */
export const KeepSelection = ({ children }: KeepSelectionProps) => children
