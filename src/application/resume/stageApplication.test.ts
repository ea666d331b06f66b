import { getZolvaUserInfoSuccess, setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { getAvailablePromoCodeSuccess } from '@/application/idvSlice'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { store } from '@/core/store'
import { formStore } from '@/forms/formStore'
import { stageApplication } from './stageApplication'

const staged = () => Object.keys(formStore.getState()).filter(name => name.startsWith('TEMP_'))

test('only the forms up to the saved step are staged', () => {
  const customerId = 'A123456-3'
  const record = { customerId, mobile: '60000001', surname: 'CHAN', stepName: 'LoanRequest', loanAmount: 50000 }
  stageApplication(record)
  const contact = ['TEMP_mobileVerificationInfo', 'TEMP_zolvaMobileVerificationInfo']
  expect(staged().sort()).toEqual(['TEMP_loanInformation', ...contact])

  store.dispatch(getAvailablePromoCodeSuccess(true))
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' }))
  store.dispatch(getZolvaUserInfoSuccess({ customerId } as ZolvaUserInfo))
  const expenses = { totalMonthlyLoanRepaymentAmount: '', monthlyEssentialLivingExpense: 1 }
  stageApplication({ ...record, ...expenses, stepName: 'Preview', promoCode: 'GIFT', income: 20000 })
  expect(staged().sort()).toEqual([
    'TEMP_expense',
    'TEMP_hkidInfo',
    'TEMP_loanInformation',
    'TEMP_mobileVerificationInfo',
    'TEMP_promotions',
    'TEMP_zolvaMobileVerificationInfo',
  ])
  expect(formStore.getState().TEMP_expense?.values).toEqual({ essentialLiving: 1 })
  store.dispatch(setZolvaLogoutSuccess())
})
