import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { KEYBOARD_LIFT_UP_WAITING_TIME } from '@/core/tables/timeouts'
import { afterInteractions } from '@/platform/interactions'

/**
 * Focuses a field or opens a sheet once the screen has come to rest, so that keyboard, sheets and transitions don't get
 * in each other's way. Gives what calls it off, as effects want it:
 *
 *     useFocusEffect(useCallback(() => whenSettled(() => field.current?.focus()), []))
 */
export function whenSettled(act: () => void, pause: number = KEYBOARD_LIFT_UP_WAITING_TIME): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const waiting = afterInteractions(() => {
    timer = setTimeout(act, pause)
  })
  return () => {
    waiting.cancel()
    clearTimeout(timer)
  }
}

/** The same after a choice or an answer. Only the latest holds, and none once the customer has left the screen. */
export function useWhenSettled() {
  const { isFocused } = useNavigation()
  const callOff = useRef<() => void>(undefined)
  useFocusEffect(useCallback(() => () => callOff.current?.(), []))
  return useCallback(
    (act: () => void) => {
      callOff.current?.()
      callOff.current = whenSettled(() => isFocused() && act())
    },
    [isFocused],
  )
}
