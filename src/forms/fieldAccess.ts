import type { ReactNode } from 'react'
import type { BoundField } from './useField'

type Described = Pick<BoundField, 'id' | 'isWrong' | 'errorText'>

export const labelId = (id: string) => `${id}-label`
export const errorId = (id: string) => `${id}-error`

/** What a screen reader says of a control: its label, and what is wrong with it. */
export const fieldAccess = ({ errorText }: Described, label?: ReactNode): object => ({
  ...(typeof label === 'string' && label && { 'aria-label': label }),
  ...(errorText && { accessibilityHint: errorText }),
})

/** What a screen reader says of one of several answers: the question, and what is wrong with the answer. */
export const optionAccess = ({ errorText }: Pick<BoundField, 'name' | 'errorText'>): object =>
  errorText ? { accessibilityHint: errorText } : {}
