import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { onReturn } from '@/platform/returns'
import { useLatest } from './useLatest'

/**
 * For a page that asks once and stays open: looks again when somebody comes back to the app after a while. What a message
 * has opened may be in front by then, and the page looks once that has gone. They may be reading, so nothing should cover it
 * meanwhile.
 */
export function useReturnToApp(look: () => void) {
  const { isFocused } = useNavigation()
  const isDue = useRef(false)
  const lookIfDue = useLatest(() => {
    if (!isDue.current || !isFocused()) return
    isDue.current = false
    look()
  })
  useFocusEffect(lookIfDue)
  useEffect(
    () =>
      onReturn(() => {
        isDue.current = true
        lookIfDue()
      }),
    [lookIfDue],
  )
}
