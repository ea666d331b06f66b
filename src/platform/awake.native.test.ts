import { stayAwake, whileAwake } from './awake'
import { phone } from './pretendedPhone'
import { closeWindow, openWindow } from './testing/phoneSounds'

test('keeps the phone awake until all callers have released it', async () => {
  const release = stayAwake()
  expect(phone.isKeptAwake).toBe(true)
  release()
  expect(phone.isKeptAwake).toBe(false)
  // The first release must not end what begins directly after it.
  const releaseAgain = stayAwake()
  await Promise.resolve()
  expect(phone.isKeptAwake).toBe(true)
  const task = whileAwake(() => Promise.reject(new Error('The line is dead')))
  releaseAgain()
  releaseAgain()
  expect(phone.isKeptAwake).toBe(true)
  await expect(task).rejects.toThrow('The line is dead')
  expect(phone.isKeptAwake).toBe(false)
})

test('keeps the phone awake again after it was released without a window', async () => {
  const release = stayAwake()
  closeWindow()
  release()
  openWindow()
  const releaseAgain = stayAwake()
  expect(phone.isKeptAwake).toBe(true)
  releaseAgain()
  expect(phone.isKeptAwake).toBe(false)
})
