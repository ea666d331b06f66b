import type { ReactNode } from 'react'
import { isAndroid } from '@/ui/dimensions'
import { isScreenReaderOn } from '@/ui/stack/readerFocus'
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

type TextFieldContent = { text: string; label?: string; isPassword?: boolean }

/**
 * Returns the props that make TalkBack read the label of a text field that has a text. TalkBack leaves out the label
 * then, except for passwords. But it reads the placeholder, which is invisible beside a text.
 */
export const getFilledFieldAccessibility = ({ text, label, isPassword = false }: TextFieldContent): object =>
  isAndroid && isScreenReaderOn() && text && !isPassword ? { placeholder: label } : {}
