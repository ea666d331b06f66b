import { useCallback, useRef } from 'react'
import { recordPress } from '@/core/lastPress'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK } from '@/core/tables/timeouts'
import { rememberControl, type FocusTarget } from '../stack/readerFocus'
import { useLatestCallback } from '../useLatestCallback'

type Press = { currentTarget?: FocusTarget | null }

/**
 * Returns a press handler that calls `action`, and then ignores further presses for `time` milliseconds. Set `commits`
 * if the action sends, signs, pays or gives up something. The button then also needs `useIsTooSoonToPress`.
 *
 * Also records the press, so that the next screen can ignore an accidental second press. Pass the press event to the
 * handler. The screen reader's focus can then return to the button.
 */
export function useThrottledPress(action: () => void, time: number = DEBOUNCE_TIME_FOR_DOUBLE_CLICK, commits = false) {
  const run = useLatestCallback(action)
  const isLocked = useRef(false)
  return useCallback(
    (press?: Press) => {
      if (isLocked.current) return
      isLocked.current = true
      recordPress(commits)
      setTimeout(() => (isLocked.current = false), time)
      rememberControl(press?.currentTarget)
      run()
    },
    [run, time, commits],
  )
}

/**
 * Returns a press handler that calls `action` at once, and then ignores presses until none has come for `time`
 * milliseconds. Also records the press, so that the next screen can ignore an accidental second press. Set `commits` if
 * the action sends, signs, pays or gives up something. The button then also needs `useIsTooSoonToPress`.
 */
export function useDebouncedPress(action?: () => void, time = 200, commits = false) {
  const run = useLatestCallback(action)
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
