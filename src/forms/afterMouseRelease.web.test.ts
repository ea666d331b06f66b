/** @jest-environment jsdom */
import { afterMouseRelease } from './afterMouseRelease'

const mouse = (type: string, button: number) => document.dispatchEvent(new MouseEvent(type, { button }))

test('waits until the main mouse button is released, but not for the right one', async () => {
  const act = jest.fn()
  mouse('mousedown', 2)
  afterMouseRelease(act)
  expect(act).toHaveBeenCalledTimes(1)

  mouse('mousedown', 0)
  afterMouseRelease(act)
  expect(act).toHaveBeenCalledTimes(1)
  mouse('mouseup', 0)
  await new Promise(resolve => setTimeout(resolve))
  expect(act).toHaveBeenCalledTimes(2)
})
