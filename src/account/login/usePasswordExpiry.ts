import { useEffect } from 'react'
import { appState } from '@/platform/appState'
import { IDLE_MINUTES } from '@/shared/flow/sessionTimer'
import { useLatestCallback } from '@/ui/useLatestCallback'

const LOOK_EVERY_MS = 10_000

/**
 * A typed password stays for another try, but not for whoever picks up the phone much later. The clock on the wall counts:
 * a phone that sleeps runs no timers.
 */
export function usePasswordExpiry(password: string | undefined, onExpiry: () => void) {
  const expire = useLatestCallback(onExpiry)
  useEffect(() => {
    if (!password) return
    const end = Date.now() + IDLE_MINUTES * 60_000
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
