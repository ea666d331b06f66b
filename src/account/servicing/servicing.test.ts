import { setTimeout as pause } from 'node:timers/promises'
import { FIRST, logIn, messages, REFUSED, run, SECOND, zolva } from '@/account/testing/customer'
import { getZolvaAccountDetail, getZolvaGenQRCode, setSelectedAccount } from '@/account/zolvaSlice'
import { allAnswered, callsTo, eventually, turn } from '@/core/content/testing/phoneWithGateway'
import { store } from '@/core/store'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  navigationRef: { isReady: () => false },
}))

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
