import { useState } from 'react'
import type { BoundField } from '../useField'

/**
 * Lets a text field show exactly what the user types (`shown`), while the form stores what `parse` returns for it. Call
 * `storeTyped` after each change of the text. Call `endTyping` when the user leaves the field: it then shows the stored
 * text.
 */
export function useTypedText(field: BoundField, parse: (typed: string) => string) {
  const [typed, setTyped] = useState('')
  const stored = String(field.value ?? '')
  const readNewest = () => String(field.getValue() ?? '')

  /** Stores a typed text. Returns what the form stores now, or undefined if that hasn't changed. */
  function storeTyped(text: string) {
    setTyped(text)
    const next = parse(text)
    if (next === readNewest()) return undefined
    field.onChange(next)
    return next
  }
  return {
    shown: parse(typed) === stored ? typed : stored,
    storeTyped,
    /** Shows the stored text from now on. If other code has stored it, it is parsed and stored again. */
    endTyping() {
      storeTyped(readNewest())
      setTyped('')
    },
  }
}
