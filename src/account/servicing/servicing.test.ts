import { logIn, run, zolva } from '@/account/testing/customer'
import { getZolvaAccountDetail } from '@/account/zolvaSlice'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  navigationRef: { isReady: () => false },
}))

test('the accounts can be loaded anew', async () => {
  await logIn()
  await run(getZolvaAccountDetail())
  expect(zolva().accountDetail).toHaveLength(2)
})
