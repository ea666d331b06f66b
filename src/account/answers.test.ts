import type { Answer } from '@/core/gateway/answers'
import { whenAnswered } from '@/core/gateway/testing/lender'
import { TransferService } from './transfer/transferService'

jest.mock('@/core/navigation', () => ({ navigationRef: { isReady: () => false }, navigate: jest.fn() }))

const good = (data: unknown) => ({ outcome: 'good', data })
const refused = (failure: object) => expect.objectContaining({ outcome: 'refused', ...failure })

const transfer = () => TransferService.submit({ accountNumber: '10080000001', drawAmount: 100 }, 'token')

test.each<[string, () => Promise<Answer<unknown>>, unknown, unknown]>([
  [
    'money is on its way, whatever the status',
    transfer,
    { status: { status: 201 }, data: { resultStatus: '0' } },
    good({ resultStatus: '0' }),
  ],
  [
    'the code refuses a transfer',
    transfer,
    { status: { status: 201 }, data: { resultStatus: '7', errorMsg: 'Not today' } },
    refused({ code: '7', message: 'Not today' }),
  ],
])('%s', async (_name, ask, body, answer) => {
  expect(await whenAnswered(ask, body)).toEqual(answer)
})
