import { fetchScreenRoutePath } from '@/application/idv/fetchScreenRoutePath'
import { getAvailablePromoCode, resetIdvState, validatePromoCode } from '@/application/idvSlice'
import { loadingSelector } from '@/core/appSlice'
import { gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { getAvailablePromoCodeAction, validatePromoCodeAction } from './promoCodeSaga'

beforeEach(() => void store.dispatch(resetIdvState()))

test.each([
  ['if there are promotions, the codes', true, {}, 'Promotions'],
  ['without promotions, the expenses', false, {}, 'Expense'],
  ['after a server error, the expenses', true, { status: 500 }, 'Expense'],
  ['after an error in the envelope, the expenses', true, { body: { status: { status: 500 }, data: null } }, 'Expense'],
])('%s follow the identity card', async (_, promotionsOffered, change, next) => {
  gateway.lender.changeSettings({ promotionsOffered })
  changeAnswers(change, 'api/application/getAvailablePromoCode')
  store.dispatch(getAvailablePromoCode())
  expect(fetchScreenRoutePath(store.getState())).toBe('HKIDInfo')
  await runRootSaga(getAvailablePromoCodeAction).toPromise()
  expect(fetchScreenRoutePath(store.getState())).toBe(next)
})

test('only a valid code opens the next step', async () => {
  const successCallback = jest.fn()
  const enter = async (promoCode: string) => {
    const action = validatePromoCode({ promoCode, successCallback })
    store.dispatch(action)
    await runRootSaga(validatePromoCodeAction, action).toPromise()
    expect(loadingSelector(store.getState())).toBe(false)
    return store.getState().idv
  }
  expect(await enter('NONSENSE')).toMatchObject({ loading: false, validPromoCode: { resultStatus: 'invalid' } })
  changeAnswers({ status: 500, times: 1 }, 'api/application/verifyPromoCode')
  expect(await enter('WELCOME')).toMatchObject({ loading: false, validPromoCode: false })
  expect(successCallback).not.toHaveBeenCalled()
  expect(await enter('WELCOME')).toMatchObject({
    validPromoCode: { resultStatus: 'valid', campaignDescription: expect.stringMatching(/./) },
  })
  expect(successCallback).toHaveBeenCalledTimes(1)
})

test('a code that is checked does not open the next step after the applicant has left', async () => {
  const successCallback = jest.fn()
  const action = validatePromoCode({ promoCode: 'WELCOME', successCallback })
  const check = runRootSaga(validatePromoCodeAction, action)
  store.dispatch(resetIdvState())
  await check.toPromise()
  expect(successCallback).not.toHaveBeenCalled()
  expect([loadingSelector(store.getState()), store.getState().idv.validPromoCode]).toEqual([false, false])
})
