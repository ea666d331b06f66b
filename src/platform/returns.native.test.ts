import { whenFound } from './reachabilityAtReturn'
import { onReturn } from './returns'
import { comeBack, leaveApp } from './testing/phoneInFront'

test.each([
  ['an hour', 3_600_000, 1],
  ['a code from a message', 15_000, 0],
])('whoever comes back after %s', async (_name, ms, times) => {
  const look = jest.fn()
  const stop = onReturn(look)
  await leaveApp()
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + ms)
  await comeBack()
  await whenFound()
  await new Promise(setImmediate)
  expect(look).toHaveBeenCalledTimes(times)
  jest.restoreAllMocks()
  stop()
})

test('what counts is the page that somebody has left, and not the one that a link opens as they come back', async () => {
  let isHome = true
  const look = jest.fn()
  const stop = onReturn(look, () => isHome)
  for (const wasHome of [false, true]) {
    isHome = wasHome
    await leaveApp()
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000)
    isHome = !wasHome
    await comeBack()
    await whenFound()
    await new Promise(setImmediate)
    expect(look).toHaveBeenCalledTimes(Number(wasHome))
    jest.restoreAllMocks()
  }
  stop()
})
