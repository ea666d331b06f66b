/*
 * Moves a fake clock to the limit, then tries promises that settle before it.
 */
import { within } from './within'

test('a push service that never answers holds nobody up', async () => {
  jest.useFakeTimers()
  const token = within(5000, new Promise<string>(() => {}))
  // Attached before the clock moves, or the rejection would have no handler.
  const failure = expect(token).rejects.toThrow('TIMEOUT')
  await jest.advanceTimersByTimeAsync(5000)
  await failure

  expect(await within(5000, Promise.resolve('token'))).toBe('token')
  await expect(within(5000, Promise.reject(new Error('refused')))).rejects.toThrow('refused')
  expect(jest.getTimerCount()).toBe(0)
})
