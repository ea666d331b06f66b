import { useRef } from 'react'
import type { TextInput } from 'react-native'
import { useOuterForm } from '@/forms/Form'

/** For a field that is full: goes on to the next one, as its Return key does. */
export function useWayOn() {
  const ref = useRef<TextInput>(null)
  const { screen } = useOuterForm()
  return { ref, goOn: () => void (ref.current && screen.focusAfter(ref.current)) }
}
