import { BUSY, FIRST, logIn, messages, run, zolva } from '@/account/testing/customer'
import { increaseCreditLimit, increaseCreditLimitInfo } from '@/account/zolvaSlice'
import { turn } from '@/core/content/testing/phoneWithGateway'
import { goBack } from '@/core/navigation'
import { store } from '@/core/store'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  navigationRef: { isReady: () => false },
}))

test('a higher limit can be asked for', async () => {
  await logIn()
  const increaseCreditInfo = { loanAccountNo: FIRST, requestedCreditLimit: 90_000, contactNumber: '60000007' }
  const successCallback = jest.fn()
  store.dispatch(increaseCreditLimitInfo(increaseCreditInfo))
  await run(increaseCreditLimit({ increaseCreditInfo, successCallback }))
  expect(zolva().increaseCreditInfo?.referenceNumber).toMatch(/^SR/)
  expect(successCallback).toHaveBeenCalledTimes(1)
  expect(goBack).toHaveBeenCalledTimes(1)
  turn({ body: { status: { status: 200 } } }, 'api/account/requestCreditLimitUp')
  await run(increaseCreditLimit({ increaseCreditInfo, successCallback }))
  expect(messages()).toEqual([BUSY])
})
