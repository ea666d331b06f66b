import type { Action } from '@reduxjs/toolkit'
import { verifyOtpRequestSuccess } from '@/core/otpSlice'
import { setFieldIsDirty, setVerifyCustomerTypeSuccess } from '@/application/customer/customerSlice'
import {
  getIAMSmartFormInfoSuccess,
  updateIAMSmartFlowStatus,
  updateIAMSmartInstalledStatus,
} from '@/application/iamSmart/iAMSmartSlice'
import { setSkipIdv } from '@/application/idvSlice'
import { getResumeApplicationDataSuccess } from '@/application/resume/resumeApplicationSlice'
import { store, type RootState } from '@/core/store'
import { LOAN_FORM } from '@/core/tables/formNames'
import { verifyLinkRequestSuccess } from '@/documents/link/documentSlice'
import { formStore, initialState } from '@/forms/formStore'
import { setPreapprovalVerificationError } from '@/offer/approval/palSlice'
import { updateConfirmationAgreement } from '@/offer/branch/loanConfirmationSlice'
import { updateAgreement } from '@/offer/online/stlSlice'
import { getCrossSellInfo } from '@/referral/crossSell/crossSellSlice'
import { setFromDeepLink } from '@/core/mgmSlice'
import { forget } from '@/shared/flow/forget'

/** Something of an applicant in each slice that knows one. */
const KNOWN: Partial<Record<keyof RootState, Action[]>> = {
  idv: [setSkipIdv(true)],
  customer: [setVerifyCustomerTypeSuccess('exist'), setFieldIsDirty(1)],
  iAMSmart: [updateIAMSmartFlowStatus(true), getIAMSmartFormInfoSuccess({ hkid: 'A123456-3' })],
  pal: [setPreapprovalVerificationError('refused')],
  crossSell: [getCrossSellInfo({ formId: 'SW1', customerId: 'A123456-3' })],
  resumeApplication: [getResumeApplicationDataSuccess({} as never)],
  otp: [verifyOtpRequestSuccess('token')],
  stl: [updateAgreement({ loanAgreementRead: true })],
  loanConfirmation: [updateConfirmationAgreement({ loanAgreementRead: true })],
  mgm: [setFromDeepLink(true)],
  document: [verifyLinkRequestSuccess({ mobile: '61234567', requiredDocs: [] } as never)],
}
/** These know the phone, the lender, or the account holder who is logged in. A new slice belongs here or above. */
const OTHERS: (keyof RootState)[] = [
  ...(['app', 'language', 'district', 'cms', 'option', 'zolva', 'passkey', 'prompt'] as const),
  ...(['repayment', 'deviceBinding'] as const),
]

test('every slice was thought of', () => {
  expect([...Object.keys(KNOWN), ...OTHERS].sort()).toEqual(Object.keys(store.getState()).sort())
})

const slices = Object.keys(KNOWN) as (keyof RootState)[]
test.each([
  ['quit', ['stl', 'loanConfirmation']],
  ['refused', ['mgm']],
  ['anew', ['stl', 'loanConfirmation', 'mgm']],
  ['resumed', ['customer', 'pal', 'resumeApplication', 'otp', 'stl', 'loanConfirmation', 'mgm']],
  ['finished', []],
] as const)('%s: the next applicant finds at most %j', (exit, left: readonly string[]) => {
  store.dispatch(updateIAMSmartInstalledStatus(true))
  const before = store.getState()
  Object.values(KNOWN).flat().forEach(store.dispatch)
  formStore.dispatch({ type: 'UPDATE_VALUES', payload: { id: LOAN_FORM, data: { loanAmount: 5000 } } })
  const used = store.getState()

  forget(exit)
  for (const slice of slices) expect(store.getState()[slice]).toEqual((left.includes(slice) ? used : before)[slice])
  const typed = formStore.getState()[LOAN_FORM]?.values
  expect(typed).toEqual(initialState[LOAN_FORM]?.values)
  forget('finished')
})
