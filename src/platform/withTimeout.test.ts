/*
 * Checks the limit, a result and a failure on Jest's fake clock, without waiting five seconds.
 */
import { withTimeout } from './withTimeout'

test('rejects with "TIMEOUT" after the limit, and otherwise settles like the promise', async () => {
  jest.useFakeTimers()
  const token = withTimeout(5000, new Promise<string>(() => {}))
  const failure = expect(token).rejects.toThrow('TIMEOUT')
  await jest.advanceTimersByTimeAsync(5000)
  await failure

  expect(await withTimeout(5000, Promise.resolve('token'))).toBe('token')
  await expect(withTimeout(5000, Promise.reject(new Error('refused')))).rejects.toThrow('refused')
  // The promises that settled early must have cleared their timers too.
  expect(jest.getTimerCount()).toBe(0)
})
