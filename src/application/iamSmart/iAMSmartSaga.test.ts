/*
 * Runs the status saga against a simulated lender and reads the stored flag after each run.
 */
import { gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { getIAMSmartDisabledStatus } from './iAMSmartSaga'

test('iAM Smart is disabled if the lender says so or does not answer', async () => {
  const ask = async () => {
    await runRootSaga(getIAMSmartDisabledStatus).toPromise()
    return store.getState().iAMSmart.isIAMSmartDisabled
  }
  expect(await ask()).toBe(false)
  gateway.lender.changeSettings({ iamSmartDisabled: true })
  expect(await ask()).toBe(true)
  gateway.lender.changeSettings({ iamSmartDisabled: false })
  // The setting is false again by now, so the last true can only come from the failed request.
  changeAnswers({ answer: 'hangUp' }, 'api/idv/getIamSmartDisabledStatus')
  expect(await ask()).toBe(true)
})
