import dayjs from 'dayjs'
import { useMemo } from 'react'
import { checkTimeout, setLastActiveTime, setTimer } from '@/core/appSlice'
import { addBeforeLinkListener } from '@/core/beforeLinks'
import { getCurrentRouteName } from '@/core/navigation'
import { store } from '@/core/store'
import { accountStopTimerRoutes, startTimerRoutes, stopTimerRoutes } from '@/core/tables/screens'
import { ACCOUNT_AREA_ROUTES, isVisitorFlowOpen } from './flows'

const CHECK_INTERVAL_MS = 10_000
const DIALOG_DELAY_MS = 2000

/** How long a session can be idle before it ends. */
export const IDLE_MINUTES = 30

type TimerOptions = { onTimeout: () => void; timeoutInMinutes?: number }

/**
 * Calls `show` after two seconds. `show` must open the alert that the session has expired, and call `onAnswer` when its
 * button is pressed. If a link is opened during the two seconds, skips the alert and calls `onAnswer` at once.
 */
export function showSessionExpiry(show: (onAnswer: () => void) => void, onAnswer: () => void) {
  const timer = setTimeout(() => {
    stop()
    show(onAnswer)
  }, DIALOG_DELAY_MS)
  const stop = addBeforeLinkListener(() => {
    clearTimeout(timer)
    stop()
    onAnswer()
    return true
  })
}

const isRunning = () => store.getState().app.timer !== null

type Check = (expire?: (onTimeout: () => void) => void) => void
let check: Check = () => {}

/** Ends an expired session before a link opens its screen. The next regular check could come too late. */
function checkBeforeLink() {
  if (isRunning()) check(onTimeout => onTimeout())
  return false
}

/**
 * Returns functions that start, restart and stop the session timer. The timer calls `onTimeout` when the user has been
 * idle for too long. The whole app has one timer: the stack that starts it sets `onTimeout`, and further starts do
 * nothing while it runs.
 */
export function useSessionTimer({ onTimeout, timeoutInMinutes = IDLE_MINUTES }: TimerOptions) {
  return useMemo(
    () => ({
      startTimer() {
        if (isRunning()) return
        store.dispatch(setLastActiveTime(dayjs()))
        check = (expire = queueMicrotask) => {
          let isOver = false
          store.dispatch(checkTimeout({ timeoutInMinutes, onTimeout: () => void (isOver = true) }))
          if (isOver) expire(onTimeout)
        }
        addBeforeLinkListener(checkBeforeLink)
        store.dispatch(setTimer(setInterval(() => check(), CHECK_INTERVAL_MS)))
      },
      stopTimer,
      restartTimer,
    }),
    [onTimeout, timeoutInMinutes],
  )
}

/** Stops the session timer. The open flows then no longer end by themselves. */
export function stopTimer() {
  const { timer } = store.getState().app
  if (timer === null) return
  clearInterval(timer)
  store.dispatch(setTimer(null))
}

/**
 * Sets the idle time back to zero. If the session has already expired, ends the session instead. Does nothing while the
 * timer is stopped.
 */
export function restartTimer() {
  // Checks first: a phone that wakes up after hours may be touched before the next regular check.
  if (isRunning()) check()
  if (isRunning()) store.dispatch(setLastActiveTime(dayjs()))
}

/** The state of a navigator, or one of its routes. */
type Level = { name?: string; index?: number; routes?: readonly Level[]; state?: Level }

/** Returns the focused route below this state, in the innermost navigator. */
function getActiveRouteState(level?: Level): Level | undefined {
  const next = level?.routes?.[level.index ?? -1]
  return next ? getActiveRouteState(next) : level
}

/**
 * Sets the idle time back to zero. Starts or stops the session timer if the new screen requires that. Call it after
 * each navigation, with the `state` of the changed stack. Returns the name of the innermost route that is now on top of
 * the stack. It may be a popup.
 */
export function updateSessionTimer(timer: ReturnType<typeof useSessionTimer>, state: Level) {
  const focused = state.routes?.[state.index ?? -1]
  const { name = '' } = getActiveRouteState(focused?.state ?? focused) ?? {}
  timer.restartTimer()
  if (startTimerRoutes.includes(name)) timer.startTimer()
  if (stopTimerRoutes.includes(name) || isStoppedInAccount(name)) timer.stopTimer()
  return name
}

/**
 * Returns whether the screen in front stops the timer. Some screens of the account area do, unless a visitor's flow is
 * still open.
 */
function isStoppedInAccount(name: string) {
  const focusedName = getCurrentRouteName() ?? ''
  // While a nested stack is still opening, the app knows only the name of that stack. Then the reported screen counts.
  const screen = STACK_NAMES.includes(focusedName) ? name : focusedName
  return accountStopTimerRoutes.includes(screen) && !isVisitorFlowOpen()
}
const STACK_NAMES = ['swa', ...ACCOUNT_AREA_ROUTES]
