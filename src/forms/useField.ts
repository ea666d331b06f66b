import { useCallback, useId, useImperativeHandle, useRef, useSyncExternalStore, type Ref } from 'react'
import { useController, useFormContext, useFormState } from 'react-hook-form'
import { textKey, useTexts } from '@/i18n/translator'
import type { FormError } from './formStore'

/**
 * The error of a field in words, once it is time to show it: the field was left, or the form was sent. Its reader is
 * drawn again only when the words change.
 */
export function useFieldError(name: string, touchName = name) {
  const t = useTexts()
  const { getFieldState, subscribe } = useFormContext()
  const { submitCount } = useFormState({ name, exact: true })

  const readError = () => {
    const { error } = getFieldState(name)
    if (!error || !(submitCount || getFieldState(touchName).isTouched)) return ''
    const message = error.message as FormError | undefined
    return typeof message === 'object' ? t(textKey(message.key), message.options) : t(textKey(message ?? ''))
  }
  const listen = useCallback(
    (onChange: () => void) => subscribe({ formState: { errors: true, touchedFields: true }, callback: onChange }),
    [subscribe],
  )
  return { errorText: useSyncExternalStore(listen, readError, readError), submitCount }
}

type FieldOptions = {
  /** Looks wrong whatever the rules say. */
  isError?: boolean
  /** The field whose error the control shows, when a rule speaks of another than its own. */
  errorName?: string
}

/**
 * Ties a control to its field: the value, the ways to change it, and the error's words when it is time to show them.
 * Only this control is drawn again when the value changes.
 */
export function useField<Value = string>(name: string, { isError = false, errorName = name }: FieldOptions = {}) {
  const id = useId()
  const { getFieldState, trigger, setFocus } = useFormContext()
  const { field } = useController({ name })
  const { errorText, submitCount } = useFieldError(errorName, name)

  return {
    name,
    /** Ties label and message to the control: see `fieldAccess`. */
    id,
    value: field.value as Value | undefined,
    /** Stores the value. Once errors may show, the whole form is judged anew, since rules look at other fields too. */
    onChange(value: Value | undefined) {
      field.onChange(value)
      if (submitCount || getFieldState(name).isTouched) void trigger()
    },
    /** The control was left: from now on it shows its error. */
    onBlur() {
      field.onBlur()
      void trigger()
    },
    /** Takes the control that gets the focus when its field is the first wrong one. */
    ref: field.ref,
    focus: () => setFocus(name),
    isWrong: isError || !!errorText,
    errorText,
    submitCount,
  }
}

export type BoundField<Value = string> = ReturnType<typeof useField<Value>>

type Focusable = { focus: () => void }

/** For a control whose caller wants to reach it too. */
export function useFieldRef<Control extends Focusable>(
  { ref }: { ref: (control: Focusable | null) => void },
  own?: Ref<Control>,
) {
  const control = useRef<Control>(null)
  useImperativeHandle(own, () => control.current!)
  return useCallback(
    (next: Control | null) => {
      control.current = next
      ref(next)
    },
    [ref],
  )
}
