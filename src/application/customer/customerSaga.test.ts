import { gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { getExistingCustomerInfo, verifyCustomerType } from './customerSaga'
import { resetCustomer, setExistingCustomerInfo, setVerifyCustomerType } from './customerSlice'

const [first, second] = gateway.lender.people.map(({ customerId, mobile: mobileNo }) => ({ customerId, mobileNo }))
const stranger = { customerId: 'V778899-1', mobileNo: '61234567' }

const typeOf = async (applicant = stranger) => {
  await runRootSaga(verifyCustomerType, setVerifyCustomerType({ ...applicant, ecoTrxId: '' })).toPromise()
  return store.getState().customer.customerType
}

test('a known customer type stays after a failed request, but not for the next applicant', async () => {
  expect(await typeOf()).toBe('new')
  expect(await typeOf(first)).toBe('exist')
  changeAnswers({ status: 500 }, 'api/v2/common/verifyCustomerType')
  expect(await typeOf(first)).toBe('exist')
  expect(await typeOf(second)).toBe('')
})

test.each([{ body: 'null' }, { body: '<html>' }, { body: { status: { status: 200 } } }])(
  'an unusable answer (%j) does not change the customer type',
  async change => {
    await typeOf(first)
    changeAnswers(change, 'api/v2/common/verifyCustomerType')
    expect(await typeOf(first)).toBe('exist')
  },
)

test('the answer about an applicant who has left is dropped', async () => {
  changeAnswers({ delay: 50 }, 'api/v2/common/verifyCustomerType')
  const answer = typeOf(first)
  store.dispatch(resetCustomer())
  expect(await answer).toBe('')
})

test('the data of an existing customer is stored unchanged', async () => {
  if (first) await runRootSaga(getExistingCustomerInfo, setExistingCustomerInfo(first)).toPromise()
  expect(store.getState().customer.existingCustomerInfo).toMatchObject({ maritalStatus: 'Married' })
})
