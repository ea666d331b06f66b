import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { KEYBOARD_LIFT_UP_WAITING_TIME } from '@/core/tables/timeouts'
import { runAfterInteractions } from '@/platform/interactions'

/**
 * Runs `act` once all screen transitions have ended and another `pause` milliseconds have passed. Use it to focus a
 * field or open a sheet, which must not happen during a transition. Returns a function that cancels this. An effect can
 * return that function:
 *
 *     useFocusEffect(useCallback(() => whenSettled(() => field.current?.focus()), []))
 */
export function whenSettled(act: () => void, pause: number = KEYBOARD_LIFT_UP_WAITING_TIME): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const afterTransitions = runAfterInteractions(() => {
    timer = setTimeout(act, pause)
  })
  return () => {
    afterTransitions.cancel()
    clearTimeout(timer)
  }
}

/**
 * Returns a version of `whenSettled` for event handlers. A new call cancels the previous one. `act` doesn't run if the
 * user has left the screen. In a handler, call the result as `whenSettled(() => field.current?.focus())`.
 */
export function useWhenSettled() {
  const { isFocused } = useNavigation()
  const cancel = useRef<() => void>(undefined)
  useFocusEffect(useCallback(() => () => cancel.current?.(), []))
  return useCallback(
    (act: () => void) => {
      cancel.current?.()
      cancel.current = whenSettled(() => isFocused() && act())
    },
    [isFocused],
  )
}
