import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { useFormContext } from '@/forms/Form'

/**
 * Returns a `ref` for a text field of a form, and `focusNext`, which moves the focus from that field to the next one.
 * If the next field has a sheet, the sheet opens.
 */
export function useFocusNext() {
  const ref = useRef<TextInput>(null)
  const { controller } = useFormContext()
  return { ref, focusNext: () => void (ref.current && controller.focusNext(ref.current)) }
}
