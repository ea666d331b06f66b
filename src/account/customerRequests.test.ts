import { endSession } from '@/account/session/endSession'
import { FIRST_ACCOUNT, logIn } from '@/account/testing/loggedInCustomer'
import { submitFundTransfer } from '@/account/zolvaSlice'
import { loadingSelector } from '@/core/appSlice'
import { waitForAnswers, getCallsTo, eventually } from '@/core/content/testing/gatewaySetup'
import { store } from '@/core/store'
import { phone } from '@/platform/simulatedPhone'
import { waitForNetworkSearch } from '@/platform/networkSearch'

jest.mock('@/core/navigation')

afterAll(waitForNetworkSearch)

test('a request that waits for the network is not sent if the customer logs out meanwhile', async () => {
  await logIn()
  phone.leaveApp()
  phone.set({ online: false })
  phone.returnToApp()
  store.dispatch(submitFundTransfer({ accountNumber: FIRST_ACCOUNT, drawAmount: 1000 }))
  expect(loadingSelector(store.getState())).toBe(true)
  endSession()
  phone.set({ online: true })
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
  await waitForAnswers()
  expect(getCallsTo('fundTransfer')).toEqual([])
})
