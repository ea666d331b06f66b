import { stayAwake } from './awake'
import { phone } from './pretendedPhone'

test('a phone stays awake for as long as it is asked to', async () => {
  const letSleep = stayAwake()
  expect(phone.isKeptAwake).toBe(true)
  letSleep()
  expect(phone.isKeptAwake).toBe(false)
  // Who plays on at once is not let down by the end before.
  stayAwake()
  await Promise.resolve()
  expect(phone.isKeptAwake).toBe(true)
})
