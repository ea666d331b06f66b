import { changeLoading } from '@/core/appSlice'
import { allAnswered, callsTo, eventually, gateway, goodAnswer, turn } from '@/core/content/testing/phoneWithGateway'
import { navigate, putInPlaceOf, type PopUpParams } from '@/core/navigation'
import { runWorkflows, store } from '@/core/store'
import type { StlStage } from '@/core/tables/stages'
import { i18n } from '@/i18n/translator'
import { newApplication } from '../../../gateway/content/applications'
import { checkBankAccount } from './bank/bankCheck'
import { rootStlSaga } from './stlSaga'
import { resetApplication, updateStlApplication, validateReferenceNoSuccess } from './stlSlice'
import { whileOfferStands } from './whileOfferStands'

jest.mock('@/core/navigation', () => ({
  navigate: jest.fn(),
  putInPlaceOf: jest.fn(),
  navigationRef: { isReady: () => false },
}))

const KEY = { nonce: 'nonce-REF1', nonceCreateDate: '2024-12-01T09:00:00.000Z' }
const ME = { customerId: 'A123456-3', dob: '1990-03-15', mobile: '60000001' }
const stl = () => store.getState().stl
const popUps = () => jest.mocked(navigate).mock.calls.map(([, params]) => (params ?? {}) as PopUpParams)

beforeAll(() => {
  i18n.changeLanguage('en')
  runWorkflows(rootStlSaga)
})
beforeEach(() => {
  store.dispatch(resetApplication())
  store.dispatch(changeLoading(false))
  jest.clearAllMocks()
})

const apply = (stage: StlStage, changes: object = {}) =>
  gateway.lender.applications.set('REF1', { ...newApplication('REF1'), stage, ...changes })

test('an answer to the offer goes out while the lender waits for it, whatever opened the application', async () => {
  apply('LOAN_OFFER_STAGE')
  const goOn = jest.fn()
  store.dispatch(updateStlApplication({ requestType: 'NONCE', referenceNumber: 'REF1', ...KEY }))
  await whileOfferStands(goOn)
  await eventually(() => expect(goOn).toHaveBeenCalledTimes(1))

  store.dispatch(resetApplication())
  store.dispatch(validateReferenceNoSuccess({ referenceNumber: 'REF1', ...KEY }))
  await whileOfferStands(goOn)
  await eventually(() => expect(goOn).toHaveBeenCalledTimes(2))
})

test.each([
  ['LOAN_PROCESSING_STAGE', { message: 'Your Application has been expired' }],
  ['LOAN_CONFIRMATION_STAGE', { header: expect.any(String), content: expect.any(Function) }],
  [null, { message: 'Please try after one minute.' }],
] as const)('at %s nothing goes out, and the customer is told why', async (stage, popUp) => {
  apply(stage ?? 'LOAN_OFFER_STAGE')
  if (!stage) turn(goodAnswer({ currentStage: null }), 'api/loanOffer/getCurrentStage')
  const goOn = jest.fn()
  store.dispatch(updateStlApplication({ referenceNumber: 'REF1', ...KEY }))
  await whileOfferStands(goOn)
  await eventually(() => expect(popUps()).toMatchObject([popUp]))
  expect(goOn).not.toHaveBeenCalled()

  if (stage !== 'LOAN_PROCESSING_STAGE') return
  popUps()[0]?.primaryBtnOnClick?.()
  expect(navigate).toHaveBeenLastCalledWith('HomeScreen')
  expect(stl().stlApplication).toEqual({})
})

test.each([
  [true, 'AccountConfirmed', 'A123456-3'],
  [false, 'UploadBankDocs', 'A123456(3)'],
])('a bank account that is known (%s) leads to %s', async (bankAcctFlag, route, customerId) => {
  apply('LOAN_OFFER_STAGE', { bankAcctFlag })
  store.dispatch(updateStlApplication({ requestType: 'NONCE', referenceNumber: 'REF1', ...KEY, ...ME }))
  store.dispatch({ type: 'stl/getLoanOfferResultSuccess', payload: { customerId: 'A123456(3)' } })
  checkBankAccount({ bankName: 'Other', otherBankName: 'Willow Savings', bankCode: '777', bankAccount: '123456789' })
  await eventually(() => expect(putInPlaceOf).toHaveBeenCalledWith('PopUp', route))
  // The loan is asked for a moment after the page has opened.
  await eventually(() => expect(callsTo('loanOfferConfirmationdetail')).toHaveLength(bankAcctFlag ? 1 : 0))
  await allAnswered()
  expect(stl().stlApplication).toMatchObject({ customerId, bankName: 'other', bankAccount: '123456789' })
  expect(callsTo('loanOfferConfirmationdetail')).toHaveLength(bankAcctFlag ? 1 : 0)
})

test('after a check that failed, the loan is paid into the account that the customer put right', async () => {
  apply('LOAN_OFFER_STAGE', { bankAcctFlag: true })
  store.dispatch(updateStlApplication({ requestType: 'NONCE', referenceNumber: 'REF1', ...KEY, ...ME }))
  store.dispatch({ type: 'stl/getLoanOfferResultSuccess', payload: { customerId: 'A123456(3)' } })
  turn({ status: 500, times: 1 }, 'api/v2/loanOffer/loanApprovalResult')
  checkBankAccount({ bankName: 'Other', otherBankName: 'Willow Savings', bankCode: '777', bankAccount: '111111111' })
  await eventually(() => expect(popUps()).toHaveLength(1))
  checkBankAccount({ bankName: 'Harbour Bank', otherBankName: '', bankCode: '901', bankAccount: '222222222' })
  await eventually(() => expect(callsTo('loanOfferConfirmationdetail')).toHaveLength(1))
  await allAnswered()
  const account = { bankName: 'Harbour Bank', otherBankName: '', bankCode: '901', bankAccount: '222222222' }
  expect(stl().stlApplication).toMatchObject({ ...account, customerId: 'A123456-3' })
})
