import { useCallback, useRef } from 'react'
import { recordPress } from '@/core/lastPress'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from '@/core/tables/timeouts'
import { noteUse, type Place } from '../stack/readerFocus'
import { useLatest } from '../useLatest'

type Press = { currentTarget?: Place | null }

/** Runs the action, then drops every press for a while. */
export function usePressLock(action: () => void, time: number = DEBOUNCE_TIME_FOR_DOUBLE_CLICK, commits = false) {
  const run = useLatest(action)
  const isLocked = useRef(false)
  return useCallback(
    (press?: Press) => {
      if (isLocked.current) return
      isLocked.current = true
      recordPress(commits)
      setTimeout(() => (isLocked.current = false), time)
      noteUse(press?.currentTarget)
      run()
    },
    [run, time, commits],
  )
}

/** Runs the action for the first of a burst of presses. A burst ends when no press came for a while. */
export function useDebouncedPress(action?: () => void, time = 200, commits = false) {
  const run = useLatest(action)
  const quietTime = useRef(time)
  const latest = useRef(-Infinity)
  return useCallback(() => {
    const now = performance.now()
    const isFirst = now - latest.current >= quietTime.current
    latest.current = now
    if (!isFirst) return
    recordPress(commits)
    run()
  }, [run, commits])
}
