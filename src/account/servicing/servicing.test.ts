import { setTimeout as pause } from 'node:timers/promises'
import type { Action } from '@reduxjs/toolkit'
import { endSession } from '@/account/session/endSession'
import { rootZolvaSaga } from '@/account/zolvaSaga'
import {
  activateAccount,
  getEyeAmountShow,
  getZolvaAccountDetail,
  getZolvaGenQRCode,
  requestReleaseSPAccount,
  setSelectedAccount,
  zolvaLogin,
  zolvaUpdateEyeAmountShow,
} from '@/account/zolvaSlice'
import { loadingSelector } from '@/core/appSlice'
import { allAnswered, callsTo, eventually, gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { navigate, type PopUpParams } from '@/core/navigation'
import { runWorkflows, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { toast } from '@/ui/feedback/toast'
import { newPeople, PASSWORD } from '../../../gateway/content/people'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  replaceScreen: jest.fn(),
  navigationRef: { isReady: () => false },
}))

const { lender } = gateway
const zolva = () => store.getState().zolva
const FIRST = '10080000007'
const SECOND = '10080000017'
const REFUSED = { body: { status: { status: 500, error: 'SERVER_ERROR' }, data: null } }
const BUSY = 'The system is busy, please try again.'

beforeAll(() => {
  i18n.changeLanguage('en')
  jest.spyOn(toast, 'show')
  runWorkflows(rootZolvaSaga)
})

async function run(action: Action) {
  jest.clearAllMocks()
  store.dispatch(action)
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
}
const messages = () =>
  jest.mocked(navigate).mock.calls.map(([, params]) => (params as PopUpParams | undefined)?.message)

async function logIn(username = 'twoloans') {
  endSession()
  await allAnswered()
  lender.people = newPeople()
  lender.ledgers.clear()
  await run(zolvaLogin({ username, password: PASSWORD }))
}
beforeEach(() => logIn())

describe('what the account screens show', () => {
  test('the accounts', async () => {
    await run(getZolvaAccountDetail())
    expect(zolva().accountDetail).toHaveLength(2)
  })

  test('a payment code, for the account on screen unless another is named', async () => {
    await run(getZolvaGenQRCode(''))
    const code = zolva().qrCode
    expect(code).toMatch(/^\/9j/)
    await run(getZolvaGenQRCode(SECOND))
    expect(zolva().qrCode).not.toBe(code)
    expect(callsTo('LoanAccountNo').map(({ body }) => body)).toMatchObject([
      { loanAccountNo: FIRST },
      { loanAccountNo: SECOND },
    ])

    for (const change of [REFUSED, { status: 500 }, { body: { status: { status: 200 }, data: {} } }]) {
      turn(change, 'api/account/getQrCodeFromLoanAccountNo')
      await run(getZolvaGenQRCode())
      expect(zolva().qrCode).toBeNull()
      await eventually(() => expect(messages()).toContain('Something went wrong. please retry later'))
    }
  })

  test('no code of another account', async () => {
    turn({ delay: 300 }, 'api/account/getQrCodeFromLoanAccountNo')
    store.dispatch(getZolvaGenQRCode())
    await run(setSelectedAccount(SECOND))
    await allAnswered()
    // The answer is read a moment after it was given.
    await pause(50)
    expect(zolva().qrCode).toBeNull()
  })
})

test('a new account can be activated, unless the branch has to do it', async () => {
  await logIn('inactive')
  const [account] = lender.people.find(({ login }) => login.username === 'inactive')!.accounts
  account!.canEffect = false
  await run(activateAccount())
  expect(messages()).toEqual(['Contact branch to effect your loan'])
  turn({ status: 500 }, 'api/account/effectLoan')
  await run(activateAccount())
  expect(messages()).toContain('Information is invalid. Please re-enter')
  expect(zolva().accountActive).toBe(false)

  lender.switches.length = 0
  account!.canEffect = true
  await run(activateAccount())
  await eventually(() => expect(zolva()).toMatchObject({ accountActive: true, activeAccounts: [{}] }))
})

test('a suspended account can be asked back', async () => {
  const successCallback = jest.fn()
  await run(requestReleaseSPAccount({ account: FIRST, successCallback }))
  expect(messages()).toEqual([BUSY])
  await logIn('suspended')
  await run(requestReleaseSPAccount({ account: '10080000003', successCallback }))
  expect(successCallback).toHaveBeenCalledTimes(1)
  expect(toast.show).toHaveBeenCalledWith(expect.stringContaining('being processed'))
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
