import { BUSY, FIRST, logIn, messages, REFUSED, run, SECOND, zolva } from '@/account/testing/customer'
import { getZolvaTransaction, setSelectedAccount, submitFundTransfer } from '@/account/zolvaSlice'
import { eventually, goodAnswer, turn } from '@/core/content/testing/phoneWithGateway'
import { goBack, navigate, replaceScreen } from '@/core/navigation'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  replaceScreen: jest.fn(),
  navigationRef: { isReady: () => false },
}))

beforeEach(() => logIn())

test('money is drawn from the account on screen', async () => {
  await run(setSelectedAccount(SECOND))
  await run(submitFundTransfer({ accountNumber: SECOND, drawAmount: 5000 }))
  await eventually(() => expect(zolva().activeAccount?.balanceModel?.balance).toBe(8000))
  expect(zolva()).toMatchObject({
    activeAccount: { account: SECOND, balanceModel: { availableCreditLimit: 72_000 } },
    fundTransfer: { refNum: expect.any(String), actualTransferDate: expect.any(String) },
  })
  expect(goBack).toHaveBeenCalledTimes(1)
  expect(replaceScreen).toHaveBeenCalledWith('FundTransferSuccessful')
  expect(navigate).not.toHaveBeenCalled()
  await run(getZolvaTransaction())
  expect(zolva().transaction?.transactionRecords?.[0]).toMatchObject({ debitAmount: 5000 })
})

test.each([
  ['is more than there is', 1e6, {}, 'The amount exceeds your available credit limit.'],
  ['is refused', 1000, REFUSED, BUSY],
  ['fails', 1000, { status: 500 }, BUSY],
  ['is answered by nobody', 1000, { body: '' }, BUSY],
  ['is answered by a web page', 1000, { body: '<html>Welcome to the airport</html>' }, BUSY],
  ['is answered without a word about it', 1000, goodAnswer({}), BUSY],
])('the question stays open when the transfer %s', async (_name, drawAmount, change, message) => {
  turn(change, 'api/account/fundTransfer')
  await run(submitFundTransfer({ accountNumber: FIRST, drawAmount }))
  await eventually(() => expect(messages()).toEqual([message]))
  expect(replaceScreen).not.toHaveBeenCalled()
})
