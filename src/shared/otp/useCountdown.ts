import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { appState } from '@/platform/appState'

const TICK_MS = 1000

/**
 * Counts down from `seconds`, and calls `onEnd` at 0. Returns the seconds that are `left`, and functions to `restart`
 * and to `stop`. `stop` sets `left` to 0 without calling `onEnd`. The time goes on while a popup covers the screen, or
 * another app is in front. If the time runs out meanwhile, `onEnd` is called when the screen is visible again.
 */
export function useCountdown(seconds: number, onEnd: () => void) {
  const [left, setLeft] = useState(seconds)
  const [end, setEnd] = useState(() => Date.now() + seconds * TICK_MS)
  const isFocused = useIsFocused()
  const latest = useRef(onEnd)
  useEffect(() => void (latest.current = onEnd))

  const isRunning = isFocused && left > 0
  useEffect(() => {
    if (!isRunning) return
    const timer = setInterval(() => {
      if (appState.current() !== 'active') return
      const next = Math.max(0, Math.round((end - Date.now()) / TICK_MS))
      setLeft(next)
      if (next === 0) latest.current()
    }, TICK_MS)
    return () => clearInterval(timer)
  }, [isRunning, end])

  return {
    left,
    restart: useCallback(() => {
      setEnd(Date.now() + seconds * TICK_MS)
      setLeft(seconds)
    }, [seconds]),
    /** Ends the countdown without calling `onEnd`. */
    stop: useCallback(() => setLeft(0), []),
  }
}
