import { KEYBOARD_LIFT_UP_WAITING_TIME } from '@/core/tables/timeouts'
import { afterInteractions } from '@/platform/interactions'

/**
 * Focuses a field or opens a sheet once the screen has come to rest, so that keyboard, sheets and transitions don't get
 * in each other's way. Gives what calls it off.
 */
export function whenSettled(act: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const waiting = afterInteractions(() => {
    timer = setTimeout(act, KEYBOARD_LIFT_UP_WAITING_TIME)
  })
  return () => {
    waiting.cancel()
    clearTimeout(timer)
  }
}
