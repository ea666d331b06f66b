import { useController } from 'react-hook-form'
import { textKey, useTexts } from '@/i18n/translator'
import type { FormError } from './formStore'

/**
 * Ties a control to its field: the value, the ways to change it, and the error's words when it is time to show them.
 * Only this control is drawn again when the value changes.
 */
export function useField<Value = string>(name: string, { isError = false } = {}) {
  const t = useTexts()
  const { field, fieldState, formState } = useController({ name })
  const error = fieldState.error?.message as FormError | undefined
  const isWrong = isError || (!!error && (fieldState.isTouched || formState.submitCount > 0))
  return {
    value: field.value as Value | undefined,
    onChange: field.onChange as (value: Value | undefined) => void,
    onBlur: field.onBlur,
    /** Takes the control that gets the focus when its field is the first wrong one. */
    ref: field.ref,
    isWrong,
    errorText: isWrong && error ? (typeof error === 'string' ? t(textKey(error)) : t(textKey(error.key), error.options)) : '',
    submitCount: formState.submitCount,
  }
}
