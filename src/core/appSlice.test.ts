import { configureStore } from '@reduxjs/toolkit'
import dayjs from 'dayjs'
import { appSlice, checkTimeout, lastActiveTimeSelector, setLastActiveTime, setTimer, timerSelector } from './appSlice'

const newStore = () =>
  configureStore({ reducer: { app: appSlice.reducer }, middleware: defaults => defaults({ serializableCheck: false }) })

describe('the idle check', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  const limit = 30 * 60_000

  test.each([
    { name: 'waits to the last millisecond', idleFor: limit, running: true, expires: false },
    { name: 'ends the session right after', idleFor: limit + 1, running: true, expires: true },
    { name: 'ends it without a running timer too', idleFor: limit + 1, running: false, expires: true },
    { name: 'leaves a session alone that saw no activity', idleFor: null, running: true, expires: false },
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
