import { setTimeout as pause } from 'node:timers/promises'
import {
  getEyeAmountShow,
  setZolvaLoginSuccess,
  zolvaLogout,
  zolvaState,
  zolvaUpdateEyeAmountShow,
} from '@/account/zolvaSlice'
import { loadingSelector } from '@/app/appSlice'
import { allAnswered, callsTo, eventually, gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { navigate } from '@/core/navigation'
import { runWorkflows, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { mgmState, setReferralCode } from '@/referral/mgm/mgmSlice'
import { endSession } from './endSession'
import { rootZolvaSaga } from './zolvaSaga'

jest.mock('@/core/navigation', () => ({ navigate: jest.fn(), replace: jest.fn() }))

const { sessions } = gateway.lender
const zolva = () => store.getState().zolva

beforeAll(() => void runWorkflows(rootZolvaSaga))

/** Somebody who is logged in and has entered a friend's code. */
beforeEach(() => {
  jest.mocked(navigate).mockClear()
  sessions.clear()
  sessions.set('token', { token: 'token', customerId: 'A123456-3' })
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token', username: 'meiling' }))
  store.dispatch(setReferralCode({ referralCode: 'FRIEND', isSTL: false }))
})

async function logOut() {
  store.dispatch(zolvaLogout({ routeToLogin: false }))
  expect(loadingSelector(store.getState())).toBe(true)
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
}

test('a logout ends the session at the gateway and on the device', async () => {
  await logOut()
  expect(sessions.size).toBe(0)
  expect(zolva()).toEqual({ ...zolvaState, username: 'meiling', eyeAmountShow: zolva().eyeAmountShow })
  expect(store.getState().mgm).toEqual(mgmState)
})

test.each([
  ['is refused', { body: { status: { status: 500, error: 'SERVER_ERROR' }, data: null } }],
  ['fails', { status: 503 }],
])('a logout that %s leaves the session as it is', async (_, change) => {
  turn(change, 'api/user/signOut')
  await logOut()
  expect(zolva()).toMatchObject({ jwt: 'token', isLogout: true })
  expect(store.getState().mgm).not.toEqual(mgmState)
})

test.each([
  ['hears of it', {}, 0],
  ['has ended it already', { status: 401 }, 1],
  ['answers late', { delay: 200 }, 0],
])('an expired session ends on the device at once when the gateway %s', async (_, change, left) => {
  turn(change, 'api/user/signOut')
  endSession()
  expect(zolva().jwt).toBe('')
  expect(store.getState().mgm).toEqual(mgmState)

  await eventually(() => expect(callsTo('signOut')[0]?.headers.authorization).toBe('Bearer token'))
  await allAnswered()
  expect(sessions.size).toBe(left)
  // An alert would come a moment after the answer.
  await pause(50)
  expect(navigate).not.toHaveBeenCalled()
})

test('whether amounts are shown is remembered from one start to the next', async () => {
  const read = async (stored: string | null) => {
    if (stored !== null) await storage.set(STORAGES.ZOLVA_AMOUNT_SHOW, stored)
    store.dispatch(getEyeAmountShow())
    await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
    return zolva().eyeAmountShow
  }
  expect(await read(null)).toBeNull()
  store.dispatch(zolvaUpdateEyeAmountShow(true))
  expect(zolva().eyeAmountShow).toBe(true)
  await eventually(async () => expect(await storage.get(STORAGES.ZOLVA_AMOUNT_SHOW)).toBe('true'))
  expect(await read('false')).toBe(false)
  // A damaged value changes nothing.
  expect(await read('tru')).toBe(false)
})
