import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { KEYBOARD_LIFT_UP_WAITING_TIME } from '@/core/tables/timeouts'
import { runAfterInteractions } from '@/platform/interactions'

/**
 * Runs `act` once all screen transitions have ended and another `pause` milliseconds have passed. Use it to focus a
 * field or open a sheet, which must not happen during a transition. Returns a function that prevents `act` from
 * running. An effect can return that function:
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
 * Returns a function for event handlers. It runs its argument a moment after all screen transitions have ended:
 *
 *     const whenSettled = useWhenSettled()
 *     const onPress = () => whenSettled(() => field.current?.focus())
 *
 * A new call cancels the previous one. If the user leaves the screen first, the argument doesn't run.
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
