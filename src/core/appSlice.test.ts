import { configureStore } from '@reduxjs/toolkit'
import dayjs from 'dayjs'
import { appSlice, checkTimeout, lastActiveTimeSelector, setLastActiveTime, setTimer, timerSelector } from './appSlice'

const newStore = () =>
  configureStore({ reducer: { app: appSlice.reducer }, middleware: defaults => defaults({ serializableCheck: false }) })

describe('checkTimeout', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  const limit = 30 * 60_000

  test.each([
    { name: 'keeps the session after exactly 30 minutes', idleFor: limit, running: true, expires: false },
    { name: 'ends the session one millisecond later', idleFor: limit + 1, running: true, expires: true },
    { name: 'ends the session without a running timer too', idleFor: limit + 1, running: false, expires: true },
    { name: 'does nothing if no activity was recorded', idleFor: null, running: true, expires: false },
  ])('$name', ({ idleFor, running, expires }) => {
    const store = newStore()
    const onTimeout = jest.fn()
    if (idleFor !== null) store.dispatch(setLastActiveTime(dayjs().subtract(idleFor, 'ms')))
    if (running) store.dispatch(setTimer(setInterval(() => {}, 10_000)))
    const before = store.getState()

    store.dispatch(checkTimeout({ timeoutInMinutes: 30, onTimeout }))

    expect(onTimeout).toHaveBeenCalledTimes(expires ? 1 : 0)
    expect(jest.getTimerCount()).toBe(running && !expires ? 1 : 0)
    if (!expires) return expect(store.getState()).toBe(before)
    expect(timerSelector(store.getState())).toBeNull()
    expect(lastActiveTimeSelector(store.getState())).toBeNull()
  })
})
