import { keepAwake, keepAwakeDuring } from './keepAwake'
import { phone } from './simulatedPhone'
import { closeAppWindow, reopenAppWindow } from './testing/audio'

test('keeps the phone awake until all callers have released it', async () => {
  const release = keepAwake()
  expect(phone.isKeptAwake).toBe(true)
  release()
  expect(phone.isKeptAwake).toBe(false)
  // The first release must not end what begins directly after it.
  const releaseAgain = keepAwake()
  await Promise.resolve()
  expect(phone.isKeptAwake).toBe(true)
  const task = keepAwakeDuring(() => Promise.reject(new Error('The line is dead')))
  releaseAgain()
  releaseAgain()
  expect(phone.isKeptAwake).toBe(true)
  await expect(task).rejects.toThrow('The line is dead')
  expect(phone.isKeptAwake).toBe(false)
})

test('keeps the phone awake again after it was released without a window', async () => {
  const release = keepAwake()
  closeAppWindow()
  release()
  reopenAppWindow()
  const releaseAgain = keepAwake()
  expect(phone.isKeptAwake).toBe(true)
  releaseAgain()
  expect(phone.isKeptAwake).toBe(false)
})
