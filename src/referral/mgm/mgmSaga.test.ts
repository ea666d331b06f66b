/*
 * Runs the referral saga in the app's own store and checks what a request leaves behind: the
 * referral state, the callback that was called, the phone's storage and the alerts. A test first
 * sets the gateway's answer with `changeAnswers`, if it needs another one than usual, then
 * dispatches an action and polls with `eventually`, because the saga works asynchronously. The
 * store and the storage are shared by all tests, so some cases depend on what an earlier step has
 * stored or cleared.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { mockNavigationRef } from '@/core/content/testing/mockNavigationRef'
import { waitForAnswers, getCallsTo, eventually, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { deriveReferralCode } from '../../../gateway/referral'
import { rootMgmSaga } from './mgmSaga'
import {
  clearStlReferralCode,
  getReferralCodeRequest,
  resetReferralCode,
  selectMgmState,
  validateReferralCode,
} from '@/core/mgmSlice'

const OWNER = 'A123456-3'
/**
 * The expected code comes from the gateway's own derivation, so the tests hold no copy of it that
 * could drift apart.
 */
const code = deriveReferralCode(OWNER)
const mgm = () => selectMgmState(store.getState())

// The saga starts once for all tests. If it started before each one, several watchers would handle
// the same action and send the request several times.
beforeAll(() => void runRootSaga(rootMgmSaga))
beforeEach(() => void store.dispatch(resetReferralCode()))

/** Returns a function that tells which callback was called. Waits for the answer first. */
async function ask(
  start: (callbacks: { successCallback: () => void; failureCallback: (reason?: string) => void }) => void,
) {
  // The result is a function, not the text, because a saga puts its result action before it calls
  // a callback. Loading can have ended while `called` is still 'none', so the tests poll the
  // function.
  let called = 'none'
  // `getReferralCodeSaga` fails without a reason, which the default turns into 'failure'.
  // `validateReferralCodeSaga` passes 'failed' or 'refused', and that text is kept.
  start({ successCallback: () => (called = 'success'), failureCallback: (reason = 'failure') => (called = reason) })
  await eventually(() => expect(mgm().isLoading).toBe(false))
  return () => called
}

/**
 * Neither valid nor refused: a request that failed for technical reasons must not leave a verdict
 * on the code.
 */
const UNKNOWN = { isValid: undefined, validateMsg: undefined }
// The columns are the name, the request, the changed answer (`undefined` keeps the usual one), the
// expected callback and the part of the state to compare. The status alone doesn't decide: 400
// with code 1101 is a refusal because the code is a known one, but 400 with code 400 ends as
// 'failed'. A good answer without `isValid` counts as 'refused'.
test.each([
  [
    'is valid if it belongs to a friend',
    { referralCode: code },
    undefined,
    'success',
    { isValid: true, validateMsg: '' },
  ],
  [
    'is refused if the lender does not know it',
    { referralCode: 'NOBODY' },
    undefined,
    'refused',
    { isValid: false, validateMsg: '1101' },
  ],
  [
    'is refused if it belongs to the applicant',
    { referralCode: code, customerId: OWNER },
    undefined,
    'refused',
    { validateMsg: '1102' },
  ],
  [
    'is refused if it has expired',
    { referralCode: code },
    { body: { code: 0, data: { isValid: false } } },
    'refused',
    { validateMsg: '' },
  ],
  [
    'is refused if the response has no data',
    { referralCode: code },
    { body: { code: 0 } },
    'refused',
    { validateMsg: '' },
  ],
  ['has no verdict after a server error', { referralCode: code }, { status: 500 }, 'failed', UNKNOWN],
  [
    'is refused with a code for a friend who is not eligible',
    { referralCode: code },
    { body: { code: 1103 } },
    'refused',
    { validateMsg: '1103' },
  ],
  ['is refused with any other code', { referralCode: code }, { body: { code: 4001 } }, 'refused', { isValid: false }],
  [
    'is refused by a failed request with a known code',
    { referralCode: code },
    { status: 400, body: { code: 1101 } },
    'refused',
    {},
  ],
  [
    'has no verdict after a failed request with another code',
    { referralCode: code },
    { status: 400, body: { code: 400 } },
    'failed',
    UNKNOWN,
  ],
  ['has no verdict after an empty response', { referralCode: code }, { body: '' }, 'failed', UNKNOWN],
  ['has no verdict after an HTML page', { referralCode: code }, { body: '<html>' }, 'failed', UNKNOWN],
])('a referral code %s', async (_, request, change, expected, state) => {
  // The answer must be changed before the dispatch, which starts the request.
  if (change) changeAnswers(change, 'api/mgm/validateReferralCode')
  const called = await ask(callbacks => store.dispatch(validateReferralCode({ ...request, ...callbacks })))
  await eventually(() => expect(called()).toBe(expected))
  expect(mgm()).toMatchObject(state)
  // This request doesn't pass `overlay: false`, unlike the other two, so the app's loading state
  // has to be back to false after any answer.
  expect(store.getState().app.loading).toBe(false)
})

test('stores the referral code of an online loan’s customer on the phone until it is cleared', async () => {
  const called = await ask(callbacks =>
    store.dispatch(getReferralCodeRequest({ customerId: OWNER, isSTL: true, ...callbacks })),
  )
  await eventually(() => expect(called()).toBe('success'))
  // The branch comes from a second request, which the success callback doesn't wait for. It needs
  // its own polling.
  await eventually(() => expect(mgm()).toMatchObject({ referralCodeForStl: code, lastDbBranch: 'Other Branch' }))
  // No polling is needed here: the saga calls the success callback only after both storage writes
  // are done.
  expect(await storage.get(STORAGES.STL_CRN)).toBe(code)
  store.dispatch(clearStlReferralCode())
  await eventually(async () => expect(await storage.get(STORAGES.STL_CRN)).toBeNull())
})

test.each([{ code: 0, data: { referralCode: '' } }, { code: 0 }, { code: 1004 }])(
  'shows that there is no referral code only after a press: %j',
  async body => {
    const { alerts } = mockNavigationRef()
    changeAnswers({ body }, 'api/mgm/getReferralCode')
    // The alerts add up in one array, so the order counts: 0 after the request without a press,
    // then 1 after the press. In reverse order the silent round would still find the earlier
    // alert.
    for (const showsFailure of [false, true]) {
      const request = { customerId: OWNER, showsFailure }
      const called = await ask(callbacks => store.dispatch(getReferralCodeRequest({ ...request, ...callbacks })))
      await eventually(() => expect(called()).toBe('failure'))
      expect(alerts).toHaveLength(showsFailure ? 1 : 0)
    }
    // Without a code the saga ends before it asks for the branch.
    expect(getCallsTo('getLastDisbursedBranch')).toEqual([])
  },
)

test('ignores a referral code that arrives after another customer has logged in', async () => {
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'owner' }))
  // The held answer stays back until `answer()` is called, which leaves time to change the
  // customer.
  const answer = changeAnswers({ held: true }, 'api/mgm/getReferralCode')
  store.dispatch(getReferralCodeRequest({ customerId: OWNER }))
  // Once the request has arrived, the saga has already read the token 'owner'. A logout before
  // that could make it compare 'next' with 'next' and accept the code.
  await eventually(() => expect(getCallsTo('getReferralCode')).toHaveLength(1))
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(resetReferralCode())
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'next' }))
  answer()
  await waitForAnswers()
  // A change that must not happen can't be polled for, so the saga gets 50 ms to handle the
  // answer.
  await pause(50)
  expect(mgm().referralCode).toBe('')
  // Leaves no login behind for the tests that follow.
  store.dispatch(setZolvaLogoutSuccess())
})

test('ignores the branch of an earlier referral code', async () => {
  // With `times: 1` only the first branch request is held. The second one gets the usual answer.
  const answer = changeAnswers(
    { held: true, body: { code: 0, data: 'ECD' }, times: 1 },
    'api/mgm/getLastDisbursedBranch',
  )
  store.dispatch(getReferralCodeRequest({ customerId: OWNER }))
  await eventually(() => expect(getCallsTo('getLastDisbursedBranch')).toHaveLength(1))
  store.dispatch(resetReferralCode())
  store.dispatch(getReferralCodeRequest({ customerId: 'C765432-2' }))
  await eventually(() => expect(mgm().lastDbBranch).toBe('Other Branch'))
  // The old answer is released only when the new branch is in the state. If the second request
  // hadn't cancelled the first saga, 'ECD' would now replace 'Other Branch'.
  answer()
  await waitForAnswers()
  await pause(50)
  expect(mgm().lastDbBranch).toBe('Other Branch')
})

test('keeps the stored referral code after a failed request only if it belongs to the same customer', async () => {
  const askFor = (customerId: string) =>
    ask(callbacks => store.dispatch(getReferralCodeRequest({ customerId, isSTL: true, ...callbacks })))
  await askFor(OWNER)
  // The owner is written after the code, so once it is there, both are stored.
  await eventually(async () => expect(await storage.get(STORAGES.STL_CRN_OWNER)).toBeTruthy())
  changeAnswers({ status: 500 }, 'api/mgm/getReferralCode')
  await askFor(OWNER)
  // The hash of the owner matches, so the stored code survives the failure, although the state has
  // no code.
  expect([mgm().referralCodeForStl, await storage.get(STORAGES.STL_CRN)]).toEqual(['', code])
  // Another customer's hash differs, so the saga removes the stored code before it sends the
  // request. The failure can't bring it back.
  await askFor('C765432-2')
  expect([mgm().referralCodeForStl, await storage.get(STORAGES.STL_CRN)]).toEqual(['', null])
})

// 'get' fails at the first read and 'set' once the code has arrived. 'remove' is reached only
// because no owner is stored at this point: `null` differs from the hash, so the saga clears the
// storage first.
test.each(['get', 'set', 'remove'] as const)(
  'calls the failure callback if the phone’s storage fails (%s)',
  async method => {
    const broken = jest.spyOn(storage, method).mockRejectedValue(new Error('disk full'))
    const called = await ask(callbacks =>
      store.dispatch(getReferralCodeRequest({ customerId: OWNER, isSTL: true, ...callbacks })),
    )
    await eventually(() => expect(called()).toBe('failure'))
    // Later cases need a working storage again.
    broken.mockRestore()
  },
)
