import { setTimeout as pause } from 'node:timers/promises'
import { setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { watchScreens } from '@/core/content/testing/openAlerts'
import { allAnswered, callsTo, eventually, turn } from '@/core/content/testing/phoneWithGateway'
import { runRootSaga, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { referralCodeOf } from '../../../gateway/referral'
import { rootMgmSaga } from './mgmSaga'
import {
  clearStlReferralCode,
  getReferralCodeRequest,
  resetReferralCode,
  selectMgmState,
  validateReferralCode,
} from '@/core/mgmSlice'

const OWNER = 'A123456-3'
const code = referralCodeOf(OWNER)
const mgm = () => selectMgmState(store.getState())

beforeAll(() => void runRootSaga(rootMgmSaga))
beforeEach(() => void store.dispatch(resetReferralCode()))

/** Returns a function that tells which callback was called. Waits for the answer first. */
async function ask(
  start: (callbacks: { successCallback: () => void; failureCallback: (reason?: string) => void }) => void,
) {
  let called = 'none'
  start({ successCallback: () => (called = 'success'), failureCallback: (reason = 'failure') => (called = reason) })
  await eventually(() => expect(mgm().isLoading).toBe(false))
  return () => called
}

const UNKNOWN = { isValid: undefined, validateMsg: undefined }
test.each([
  ['a friend', { referralCode: code }, undefined, 'success', { isValid: true, validateMsg: '' }],
  ['nobody', { referralCode: 'NOBODY' }, undefined, 'refused', { isValid: false, validateMsg: '1101' }],
  ['the applicant', { referralCode: code, customerId: OWNER }, undefined, 'refused', { validateMsg: '1102' }],
  [
    'a code that has ended',
    { referralCode: code },
    { body: { code: 0, data: { isValid: false } } },
    'refused',
    { validateMsg: '' },
  ],
  ['nobody that the lender knows of', { referralCode: code }, { body: { code: 0 } }, 'refused', { validateMsg: '' }],
  ['a lender who fails', { referralCode: code }, { status: 500 }, 'failed', UNKNOWN],
  [
    'a friend who can’t be one now',
    { referralCode: code },
    { body: { code: 1103 } },
    'refused',
    { validateMsg: '1103' },
  ],
  ['anybody, by any number', { referralCode: code }, { body: { code: 4001 } }, 'refused', { isValid: false }],
  ['nobody, says a failed call', { referralCode: code }, { status: 400, body: { code: 1101 } }, 'refused', {}],
  ['a lender who can’t be asked', { referralCode: code }, { status: 400, body: { code: 400 } }, 'failed', UNKNOWN],
  ['a lender who says nothing', { referralCode: code }, { body: '' }, 'failed', UNKNOWN],
  ['somebody between', { referralCode: code }, { body: '<html>' }, 'failed', UNKNOWN],
])('a code of %s', async (_, request, change, expected, state) => {
  if (change) turn(change, 'api/mgm/validateReferralCode')
  const called = await ask(callbacks => store.dispatch(validateReferralCode({ ...request, ...callbacks })))
  await eventually(() => expect(called()).toBe(expected))
  expect(mgm()).toMatchObject(state)
  expect(store.getState().app.loading).toBe(false)
})

test('the code of a customer without an account outlasts the app, until it is cleared', async () => {
  const called = await ask(callbacks =>
    store.dispatch(getReferralCodeRequest({ customerId: OWNER, isSTL: true, ...callbacks })),
  )
  await eventually(() => expect(called()).toBe('success'))
  await eventually(() => expect(mgm()).toMatchObject({ referralCodeForStl: code, lastDbBranch: 'Other Branch' }))
  expect(await storage.get(STORAGES.STL_CRN)).toBe(code)
  store.dispatch(clearStlReferralCode())
  await eventually(async () => expect(await storage.get(STORAGES.STL_CRN)).toBeNull())
})

test.each([{ code: 0, data: { referralCode: '' } }, { code: 0 }, { code: 1004 }])(
  'whoever has no code yet reads of it only after a press: %j',
  async body => {
    const { alerts } = watchScreens()
    turn({ body }, 'api/mgm/getReferralCode')
    for (const showsFailure of [false, true]) {
      const request = { customerId: OWNER, showsFailure }
      const called = await ask(callbacks => store.dispatch(getReferralCodeRequest({ ...request, ...callbacks })))
      await eventually(() => expect(called()).toBe('failure'))
      expect(alerts).toHaveLength(showsFailure ? 1 : 0)
    }
    expect(callsTo('getLastDisbursedBranch')).toEqual([])
  },
)

test('a code that comes after its owner has logged out is not the next customer’s', async () => {
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'owner' }))
  const answer = turn({ held: true }, 'api/mgm/getReferralCode')
  store.dispatch(getReferralCodeRequest({ customerId: OWNER }))
  await eventually(() => expect(callsTo('getReferralCode')).toHaveLength(1))
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(resetReferralCode())
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'next' }))
  answer()
  await allAnswered()
  await pause(50)
  expect(mgm().referralCode).toBe('')
  store.dispatch(setZolvaLogoutSuccess())
})

test('where the last customer was paid out says nothing of the next one’s code', async () => {
  const answer = turn({ held: true, body: { code: 0, data: 'ECD' }, times: 1 }, 'api/mgm/getLastDisbursedBranch')
  store.dispatch(getReferralCodeRequest({ customerId: OWNER }))
  await eventually(() => expect(callsTo('getLastDisbursedBranch')).toHaveLength(1))
  store.dispatch(resetReferralCode())
  store.dispatch(getReferralCodeRequest({ customerId: 'C765432-2' }))
  await eventually(() => expect(mgm().lastDbBranch).toBe('Other Branch'))
  answer()
  await allAnswered()
  await pause(50)
  expect(mgm().lastDbBranch).toBe('Other Branch')
})

test('a customer whose code does not come is shown the own one of before, and nobody else’s', async () => {
  const askFor = (customerId: string) =>
    ask(callbacks => store.dispatch(getReferralCodeRequest({ customerId, isSTL: true, ...callbacks })))
  await askFor(OWNER)
  await eventually(async () => expect(await storage.get(STORAGES.STL_CRN_OWNER)).toBeTruthy())
  turn({ status: 500 }, 'api/mgm/getReferralCode')
  await askFor(OWNER)
  expect([mgm().referralCodeForStl, await storage.get(STORAGES.STL_CRN)]).toEqual(['', code])
  await askFor('C765432-2')
  expect([mgm().referralCodeForStl, await storage.get(STORAGES.STL_CRN)]).toEqual(['', null])
})

test.each(['get', 'set', 'remove'] as const)('a phone whose store fails (%s) holds nobody up', async method => {
  const broken = jest.spyOn(storage, method).mockRejectedValue(new Error('disk full'))
  const called = await ask(callbacks =>
    store.dispatch(getReferralCodeRequest({ customerId: OWNER, isSTL: true, ...callbacks })),
  )
  await eventually(() => expect(called()).toBe('failure'))
  broken.mockRestore()
})
