import { gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { runRootSaga, store } from '@/core/store'
import { getIAMSmartDisabledStatus } from './iAMSmartSaga'

test('iAM Smart is disabled if the lender says so or does not answer', async () => {
  const ask = async () => {
    await runRootSaga(getIAMSmartDisabledStatus).toPromise()
    return store.getState().iAMSmart.isIAMSmartDisabled
  }
  expect(await ask()).toBe(false)
  gateway.lender.change({ iamSmartDisabled: true })
  expect(await ask()).toBe(true)
  gateway.lender.change({ iamSmartDisabled: false })
  turn({ answer: 'hangUp' }, 'api/idv/getIamSmartDisabledStatus')
  expect(await ask()).toBe(true)
})
