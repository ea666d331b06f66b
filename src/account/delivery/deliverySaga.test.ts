import { BUSY, logIn, messages, REFUSED, run, zolva } from '@/account/testing/customer'
import { zolvaUpdateEmail, zolvaUpdateStatementOption } from '@/account/zolvaSlice'
import { turn } from '@/core/content/testing/phoneWithGateway'
import { goBack, navigate } from '@/core/navigation'
import { toast } from '@/ui/feedback/toast'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  navigationRef: { isReady: () => false },
}))

const CALLS = 'api/user/statement'
const NOTHING = { body: '' }

beforeAll(() => void jest.spyOn(toast, 'show'))
beforeEach(() => logIn())

test('a new e-mail address counts once the lender has it', async () => {
  await run(zolvaUpdateEmail({ email: 'new@tallyra.example' }))
  expect(zolva().userInfo?.email).toBe('new@tallyra.example')
  expect(goBack).toHaveBeenCalledTimes(1)
  expect(toast.show).toHaveBeenCalledWith('Email has been updated')

  for (const answer of [REFUSED, NOTHING]) {
    turn({ ...answer, times: 1 }, `${CALLS}/updateEmail`)
    await run(zolvaUpdateEmail({ email: 'other@tallyra.example' }))
    expect(zolva().userInfo?.email).toBe('new@tallyra.example')
    expect(messages()).toEqual([BUSY])
    expect(goBack).not.toHaveBeenCalled()
  }
})

test('the way statements come shows its result once the lender has agreed', async () => {
  const choice = { email: '', option: 'sms' }
  for (const answer of [REFUSED, NOTHING]) {
    turn({ ...answer, times: 1 }, `${CALLS}/updateReceivingMethod`)
    await run(zolvaUpdateStatementOption(choice))
    expect(jest.mocked(navigate).mock.calls).toEqual([['AlertPopUp', { message: BUSY }]])
  }
  await run(zolvaUpdateStatementOption(choice))
  expect(jest.mocked(navigate).mock.calls).toEqual([['NotifyingMonthly', { option: 'sms' }]])
  expect(zolva().userInfo?.eStatement).toBe('sms')
})
