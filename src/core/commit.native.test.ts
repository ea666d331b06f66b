import { setImmediate as nextRound } from 'node:timers/promises'
import { runSaga } from 'redux-saga'
import { phone } from '@/platform/simulatedPhone'
import { returnToApp, leaveApp } from '@/platform/testing/appState'
import { commit } from './commit'

const done = { outcome: 'good', data: undefined } as const
const send = jest.fn(async () => done)
const sign = () => runSaga({}, commit, send, { checkOutcome() {} }).toPromise()

beforeEach(() => send.mockClear())

test('whoever signs as the phone wakes up has signed as soon as it finds its network', async () => {
  await leaveApp()
  await returnToApp()
  expect(await sign()).toEqual(done)
  expect(send).toHaveBeenCalledTimes(1)
})

test('without a network nobody waits for long, and nothing is sent', async () => {
  phone.set({ online: false })
  await leaveApp()
  await returnToApp()
  expect(await sign()).toMatchObject({ outcome: 'refused' })

  // By now the phone has had its time.
  let answer: unknown
  void sign().then(refusal => (answer = refusal))
  for (let rounds = 0; rounds < 20; rounds++) await nextRound()
  expect(answer).toMatchObject({ outcome: 'refused' })
  expect(send).not.toHaveBeenCalled()
  phone.set({ online: true })
})
