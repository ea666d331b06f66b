import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { useOuterForm } from '@/forms/Form'

/**
 * Returns a `ref` for a text field, and `focusNext`, which moves the focus from it to the next field. If that field has
 * a sheet, the sheet opens.
 */
export function useWayOn() {
  const ref = useRef<TextInput>(null)
  const { screen } = useOuterForm()
  return { ref, goOn: () => void (ref.current && screen.focusAfter(ref.current)) }
}
