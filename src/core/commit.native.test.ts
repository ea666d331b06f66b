import { setImmediate as nextRound } from 'node:timers/promises'
import { runSaga } from 'redux-saga'
import { phone } from '@/platform/simulatedPhone'
import { returnToApp, leaveApp } from '@/platform/testing/appState'
import { commit } from './commit'

const done = { outcome: 'good', data: undefined } as const
const send = jest.fn(async () => done)
const sign = () => runSaga({}, commit, send, { checkOutcome() {} }).toPromise()

beforeEach(() => send.mockClear())

test('sends a signature once the phone is online again, if the app has just returned to the foreground', async () => {
  await leaveApp()
  await returnToApp()
  expect(await sign()).toEqual(done)
  expect(send).toHaveBeenCalledTimes(1)
})

test('sends nothing while the phone is offline, and refuses after a short wait', async () => {
  phone.set({ online: false })
  await leaveApp()
  await returnToApp()
  expect(await sign()).toMatchObject({ outcome: 'refused' })

  // The wait after the return to the foreground is over, so this refusal comes at once.
  let answer: unknown
  void sign().then(refusal => (answer = refusal))
  for (let rounds = 0; rounds < 20; rounds++) await nextRound()
  expect(answer).toMatchObject({ outcome: 'refused' })
  expect(send).not.toHaveBeenCalled()
  phone.set({ online: true })
})
