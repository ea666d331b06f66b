import { useState } from 'react'
import type { BoundField } from '../useField'

/**
 * Shows a text as the user types it, while the form stores only what `parse` returns of it. The form is always up to
 * date, so it can be submitted without leaving the field first. Returns the text to show, and the handlers for typing
 * (`take`) and for leaving the field (`leave`).
 */
export function useTypedText(field: BoundField, parse: (typed: string) => string) {
  const [typed, setTyped] = useState('')
  const stored = String(field.value ?? '')
  const readNewest = () => String(field.getValue() ?? '')

  /** Stores a typed text. Returns what the form stores now, or undefined if that hasn't changed. */
  function take(text: string) {
    setTyped(text)
    const next = parse(text)
    if (next === readNewest()) return undefined
    field.onChange(next)
    return next
  }
  return {
    shown: parse(typed) === stored ? typed : stored,
    take,
    /** Shows the stored text from now on. */
    leave() {
      take(readNewest())
      setTyped('')
    },
  }
}
