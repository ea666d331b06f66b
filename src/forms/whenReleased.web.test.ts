/** @jest-environment jsdom */
import { whenReleased } from './whenReleased'

const mouse = (type: string, button: number) => document.dispatchEvent(new MouseEvent(type, { button }))

test('what a press would move waits for its end, and not for that of a right click', async () => {
  const act = jest.fn()
  mouse('mousedown', 2)
  whenReleased(act)
  expect(act).toHaveBeenCalledTimes(1)

  mouse('mousedown', 0)
  whenReleased(act)
  expect(act).toHaveBeenCalledTimes(1)
  mouse('mouseup', 0)
  // The mouseup listener releases in a timeout, so nothing has run yet at this point. This timeout
  // is set later with the same delay, and so ends after that one.
  await new Promise(resolve => setTimeout(resolve))
  expect(act).toHaveBeenCalledTimes(2)
})
