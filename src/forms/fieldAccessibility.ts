import type { ReactNode } from 'react'
import type { BoundField } from './useField'

type FieldDescription = Pick<BoundField, 'id' | 'isWrong' | 'errorText'>

/** Returns the element id of a field's label. `id` is the field's `id`, or the field's name for a question. */
export const getLabelId = (id: string) => `${id}-label`
/** Returns the element id of a field's error text. `id` is the field's `id`, or the field's name for a question. */
export const getErrorId = (id: string) => `${id}-error`

/**
 * Returns the props that make a screen reader read a control's label and its error. On phones, `label` is read only if
 * it is plain text.
 */
export const getFieldAccessibility = ({ errorText }: FieldDescription, label?: ReactNode): object => ({
  ...(typeof label === 'string' && label && { 'aria-label': label }),
  ...(errorText && { accessibilityHint: errorText }),
})

/**
 * Returns the props that make a screen reader read a question's error with each of its options. In browsers, it also
 * reads the question itself.
 */
export const getOptionAccessibility = ({ errorText }: Pick<BoundField, 'name' | 'errorText'>): object =>
  errorText ? { accessibilityHint: errorText } : {}
