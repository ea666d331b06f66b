import { useEffect } from 'react'
import { appState } from '@/platform/appState'
import { IDLE_MINUTES } from '@/shared/flow/sessionTimer'
import { useLatestCallback } from '@/ui/useLatestCallback'

const LOOK_EVERY_MS = 10_000

/**
 * Calls `onExpiry` when a typed password hasn't changed for `IDLE_MINUTES`. `onExpiry` must clear the password, so that
 * the next person with this phone can't log in with it.
 */
export function useTypedPasswordTimeout(password: string | undefined, onExpiry: () => void) {
  const expire = useLatestCallback(onExpiry)
  useEffect(() => {
    if (!password) return
    const end = Date.now() + IDLE_MINUTES * 60_000
    // Compares clock times, because timers stop while the phone sleeps.
    const look = () => {
      if (Date.now() >= end) expire()
    }
    const timer = setInterval(look, LOOK_EVERY_MS)
    const stop = appState.onChange(look)
    return () => {
      clearInterval(timer)
      stop()
    }
  }, [password, expire])
}
