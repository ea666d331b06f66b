import dayjs from 'dayjs'
import { useMemo } from 'react'
import { checkTimeout, setLastActiveTime, setTimer } from '@/core/appSlice'
import { addBeforeLinkListener } from '@/core/beforeLinks'
import { getCurrentRouteName } from '@/core/navigation'
import { store } from '@/core/store'
import { accountStopTimerRoutes, startTimerRoutes, stopTimerRoutes } from '@/core/tables/screens'
import { ACCOUNT_AREAS, isVisitorsFlowOpen } from './flows'

const CHECK_INTERVAL_MS = 10_000
const DIALOG_DELAY_MS = 2000

/** How long somebody may do nothing before what they have begun ends. */
export const IDLE_MINUTES = 30

type Idleness = { onTimeout: () => void; timeoutInMinutes?: number }

/** Says in a moment that the session has expired. Whoever follows a link meanwhile goes on as after the answer. */
export function tellOfExpiry(tell: (answer: () => void) => void, answer: () => void) {
  const timer = setTimeout(() => {
    stop()
    tell(answer)
  }, DIALOG_DELAY_MS)
  const stop = addBeforeLinkListener(() => {
    clearTimeout(timer)
    stop()
    answer()
    return true
  })
}

const isRunning = () => store.getState().app.timer !== null

type Check = (expire?: (onTimeout: () => void) => void) => void
let check: Check = () => {}

/** The next check may come too late for whoever returns by a link. */
function checkBeforeLink() {
  if (isRunning()) check(onTimeout => onTimeout())
  return false
}

/**
 * Ends a flow that nobody goes on with. One check runs for the whole app, and it calls the stack that started it.
 */
export function useSessionTimer({ onTimeout, timeoutInMinutes = IDLE_MINUTES }: Idleness) {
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

export function stopTimer() {
  const { timer } = store.getState().app
  if (timer === null) return
  clearInterval(timer)
  store.dispatch(setTimer(null))
}

/** Gives the customer the whole idle time again, unless it has run out. Does nothing while no flow is timed. */
export function restartTimer() {
  // A phone that wakes up after hours may show an alert, or be touched, before the next check is due.
  if (isRunning()) check()
  if (isRunning()) store.dispatch(setLastActiveTime(dayjs()))
}

/** A navigator's state, or one of its routes. */
type Level = { name?: string; index?: number; routes?: readonly Level[]; state?: Level }

/** Goes down from a navigator's state to its focused route. */
function getActiveRouteState(level?: Level): Level | undefined {
  const next = level?.routes?.[level.index ?? -1]
  return next ? getActiveRouteState(next) : level
}

/** Lets the timer follow the user to another screen, and says which one that is. */
export function followNavigation(timer: ReturnType<typeof useSessionTimer>, state: Level) {
  const focused = state.routes?.[state.index ?? -1]
  const { name = '' } = getActiveRouteState(focused?.state ?? focused) ?? {}
  timer.restartTimer()
  if (startTimerRoutes.includes(name)) timer.startTimer()
  if (stopTimerRoutes.includes(name) || isAtRest(name)) timer.stopTimer()
  return name
}

/** The account may lie beneath what its customer reads, and what a visitor has left open beneath the account. */
function isAtRest(name: string) {
  const front = getCurrentRouteName() ?? ''
  // Until a page has come in, only its own stack knows it.
  const page = STACKS.includes(front) ? name : front
  return accountStopTimerRoutes.includes(page) && !isVisitorsFlowOpen()
}
const STACKS = ['swa', ...ACCOUNT_AREAS]
