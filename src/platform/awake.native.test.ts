import { stayAwake, whileAwake } from './awake'
import { phone } from './pretendedPhone'
import { closeWindow, openWindow } from './testing/phoneSounds'

test('a phone stays awake for as long as somebody asks it to', async () => {
  const letSleep = stayAwake()
  expect(phone.isKeptAwake).toBe(true)
  letSleep()
  expect(phone.isKeptAwake).toBe(false)
  // Who plays on at once is not let down by the end before.
  const letSleepAgain = stayAwake()
  await Promise.resolve()
  expect(phone.isKeptAwake).toBe(true)
  const work = whileAwake(() => Promise.reject(new Error('The line is dead')))
  letSleepAgain()
  letSleepAgain()
  expect(phone.isKeptAwake).toBe(true)
  await expect(work).rejects.toThrow('The line is dead')
  expect(phone.isKeptAwake).toBe(false)
})

test('it does so again after it was let go without a window', async () => {
  const letSleep = stayAwake()
  closeWindow()
  letSleep()
  openWindow()
  const letSleepAgain = stayAwake()
  expect(phone.isKeptAwake).toBe(true)
  letSleepAgain()
  expect(phone.isKeptAwake).toBe(false)
})
