import { endSession } from '@/account/session/endSession'
import { rootZolvaSaga } from '@/account/zolvaSaga'
import { setActiveInstallmentAccount, zolvaLogin } from '@/account/zolvaSlice'
import { loadingSelector } from '@/core/appSlice'
import { allAnswered, callsTo, eventually, gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { navigate, type PopUpParams } from '@/core/navigation'
import { runWorkflows, store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { newPeople, PASSWORD } from '../../../gateway/content/people'
import { limitsOf } from './limits'
import { rootRepaymentSaga } from './repaymentSaga'
import {
  getFPSGenQRCode,
  getRepaymentInfo,
  getRepaymentSysConfig,
  isSettledSelector,
  leaveRepayment,
} from './repaymentSlice'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  replaceScreen: jest.fn(),
  navigationRef: { isReady: () => false },
}))

const { lender } = gateway
const REVOLVING = '10080000006'
const INSTALMENT = '10810000061'
const repayment = () => store.getState().repayment
const refusal = (status: number | string, error = 'NO') => ({ body: { status: { status, error }, data: null } })
const popUp = () => jest.mocked(navigate).mock.calls.at(-1)?.[1] as PopUpParams | undefined

async function run(action: Parameters<typeof store.dispatch>[0]) {
  jest.clearAllMocks()
  store.dispatch(action)
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
}

beforeAll(async () => {
  i18n.changeLanguage('en')
  runWorkflows(rootZolvaSaga)
  runWorkflows(rootRepaymentSaga)
})
beforeEach(async () => {
  endSession()
  await allAnswered()
  lender.people = newPeople()
  lender.fpsCodes.clear()
  await run(zolvaLogin({ username: 'instalment', password: PASSWORD }))
})

test('the figures are those of the account on screen', async () => {
  await run(getRepaymentInfo())
  expect(repayment().repaymentInfo?.data).toMatchObject([{ loanAccountNo: REVOLVING, revolvingLoanFlag: true }])
  await run(setActiveInstallmentAccount({ account: INSTALMENT, overDue: true }))
  await run(getRepaymentInfo())
  expect(repayment().repaymentInfo?.data).toMatchObject([{ loanAccountNo: INSTALMENT, accountStatus: 'OVERDUE' }])
  expect(callsTo('getRepaymentInfo').at(-1)?.body).toMatchObject({ loanAccountNoList: [INSTALMENT], language: 'C' })
})

test('a refusal of the figures is told, and the former ones stay', async () => {
  await run(getRepaymentInfo())
  const former = repayment().repaymentInfo
  turn({ ...refusal(500), times: 1 }, 'api/loanRepayment/getRepaymentInfo')
  await run(getRepaymentInfo())
  expect(popUp()?.message).toBe('Something went wrong. please retry later')
  turn({ body: { status: { status: 200 }, data: {} }, times: 1 }, 'api/loanRepayment/getRepaymentInfo')
  await run(getRepaymentInfo())
  expect(popUp()?.message).toBe('Something went wrong. please retry later')
  turn(refusal('401'), 'api/loanRepayment/getRepaymentInfo')
  await run(getRepaymentInfo())
  expect(popUp()?.logout).toBe(true)
  expect(repayment().repaymentInfo).toBe(former)
})

const request = (payAmt: number) => ({ loanAcctNo: REVOLVING, loanNo: 0, payAmt })

test('a code is kept with what it was asked for, and only the newest counts', async () => {
  turn({ delay: 100, times: 1 }, 'api/loanRepayment/genFpsQrcodeStr')
  store.dispatch(getFPSGenQRCode(request(800)))
  await eventually(() => expect(callsTo('genFpsQrcodeStr')).toHaveLength(1))
  await run(getFPSGenQRCode(request(300)))
  await allAnswered()
  expect(repayment().fpsGenQRCode).toMatchObject({ askedFor: request(300), timeOut: expect.any(String) })
})

test('a code that comes after its screen is gone is not kept for the next visit', async () => {
  turn({ delay: 50, times: 1 }, 'api/loanRepayment/genFpsQrcodeStr')
  store.dispatch(getFPSGenQRCode(request(300)))
  store.dispatch(leaveRepayment())
  await allAnswered()
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
  expect(repayment().fpsGenQRCode).toBeUndefined()
})

test.each([
  [
    'the day is over its limit',
    refusal('400', 'REPAYMENT_FPS_MAX_ALLOWED_COUNT_ERROR'),
    { header: 'REPAYMENT LIMIT MET' },
  ],
  [
    'the amount is refused',
    refusal(400),
    { message: 'Something went wrong. please retry later', showCloseIcon: false },
  ],
  ['somebody else has logged in', refusal(401), { logout: true }],
  [
    'the answer holds none',
    { body: { status: { status: 200 }, data: {} } },
    { message: 'Something went wrong. please retry later' },
  ],
])('no code when %s', async (_name, change, told) => {
  turn(change, 'api/loanRepayment/genFpsQrcodeStr')
  await run(getFPSGenQRCode(request(300)))
  expect(repayment().fpsGenQRCode).toEqual({})
  expect(popUp()).toMatchObject(told)
})

test('the limits come from the lender, and each has a usual one', async () => {
  await run(getRepaymentInfo())
  await run(getRepaymentSysConfig())
  await eventually(() => expect(isSettledSelector(store.getState())).toBe(true))
  expect(limitsOf(repayment().repaymentSysConfig, 'CIRCLE_K')).toEqual({ min: 100, max: 5000 })
  const key = 'REPAYMENT_FPS_MIN_INPUT_AMOUNT'
  expect(
    limitsOf(
      [
        { key, val1: '50' },
        { key, val1: '1.5' },
      ],
      'FPS',
    ),
  ).toEqual({ min: 1.5, max: 10_000 })
  expect(limitsOf([{ key, val1: '' }], 'FPS')).toEqual({ min: 100, max: 10_000 })
})
