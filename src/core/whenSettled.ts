import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { KEYBOARD_LIFT_UP_WAITING_TIME } from '@/core/tables/timeouts'
import { runAfterInteractions } from '@/platform/interactions'

/**
 * Runs `act` once transitions have ended and another `pause` ms have passed. Use it to focus a field or open a sheet:
 * during a transition the keyboard and the sheet would disturb each other. Returns a function that cancels it, for
 * effects:
 *
 *     useFocusEffect(useCallback(() => whenSettled(() => field.current?.focus()), []))
 */
export function whenSettled(act: () => void, pause: number = KEYBOARD_LIFT_UP_WAITING_TIME): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const waiting = runAfterInteractions(() => {
    timer = setTimeout(act, pause)
  })
  return () => {
    waiting.cancel()
    clearTimeout(timer)
  }
}

/** Returns a `whenSettled` for event handlers. A new call cancels the last one, and so does leaving the screen. */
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
