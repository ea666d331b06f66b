import { useState } from 'react'
import type { BoundField } from '../useField'

/**
 * What is typed stands in the field as it is for as long as somebody is at it. The form has what counts of it at any
 * moment, so that nobody has to leave the field first.
 */
export function useTyped(field: BoundField, read: (typed: string) => string) {
  const [typed, setTyped] = useState('')
  const kept = String(field.value ?? '')
  const readNewest = () => String(field.getValue() ?? '')

  /** Gives what the form has taken, unless that is what it had. */
  function take(text: string) {
    setTyped(text)
    const next = read(text)
    if (next === readNewest()) return undefined
    field.onChange(next)
    return next
  }
  return {
    shown: read(typed) === kept ? typed : kept,
    take,
    /** Whoever leaves the field sees what the form has. */
    leave() {
      take(readNewest())
      setTyped('')
    },
  }
}
