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
import * as forms from '@/core/tables/formNames'
import { startTimerRoutes } from '@/core/tables/screens'
import { verifyLinkRequestSuccess } from '@/documents/link/documentSlice'
import { formStore, initialState } from '@/forms/formStore'
import { setPreapprovalVerificationError } from '@/offer/approval/palSlice'
import { updateConfirmationAgreement } from '@/offer/branch/loanConfirmationSlice'
import { updateAgreement } from '@/offer/online/stlSlice'
import { getCrossSellInfo } from '@/referral/crossSell/crossSellSlice'
import { setFromDeepLink } from '@/core/mgmSlice'
import { FLOWS, type Flow } from '@/shared/flow/flows'
import { clearDataAfter } from '@/shared/flow/clearDataAfter'

/** For each slice that can hold an applicant's data: actions that store some. */
const APPLICANT_DATA: Partial<Record<keyof RootState, Action[]>> = {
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
/** These slices hold data about the phone, the lender or the logged-in customer. Add each new slice here or above. */
const OTHERS: (keyof RootState)[] = [
  ...(['app', 'language', 'district', 'cms', 'option', 'zolva', 'passkey', 'prompt'] as const),
  ...(['repayment', 'deviceBinding'] as const),
]

test('lists every slice', () => {
  expect([...Object.keys(APPLICANT_DATA), ...OTHERS].sort()).toEqual(Object.keys(store.getState()).sort())
})

/** The forms of the account area. Leaving a flow clears its forms. So add each new form here or to a flow. */
const ACCOUNT_FORMS: string[] = [
  ...[forms.ACCOUNT_DOCS_FORM, forms.AUTOPAYSERVICE_FROM, forms.CHANGEEMAIL, forms.COMPANY_FORM],
  ...[forms.CREDIT_LIMIT_FORM],
  ...[forms.REPAYMENT_QR_FORM, forms.ZOLVARESIDENTIAL_FORM, forms.ZOLVA_FUNDTRANSFER_FORM],
  ...[forms.BIOMETRIC_FORM, forms.DEVICE_BINDING_DEACTIVATE_FORM, forms.DEVICE_BINDING_PERSONAL_INFO_FORM],
  ...[forms.FORGOTUSERNAME_FROM, forms.FORGOYPASSWORD_FROM, forms.GENERIC_OTP_FORM],
  ...[forms.ZOLVACREATELOGINCREDENTIALS_FORM, forms.ZOLVAREGISTRATION_FORM],
]
const flows: [string, Flow][] = Object.entries(FLOWS)

test('every form belongs to a flow or to the account area', () => {
  const ofFlows = flows.flatMap(([, { forms = [] }]) => forms)
  expect(Object.values(forms).filter(form => ![...ofFlows, ...ACCOUNT_FORMS].includes(form))).toEqual([])
})

test('the session timer ends all flows except these', () => {
  const endless = flows.filter(([, { screens }]) => !startTimerRoutes.includes(screens[0]!)).map(([name]) => name)
  // The lender's link stays open, because finding the documents may take long. The screens that give access to an
  // account close with the next login.
  expect(endless).toEqual(['documentLink', 'invitation', 'access'])
})

const slices = Object.keys(APPLICANT_DATA) as (keyof RootState)[]
test.each([
  ['quit', ['stl', 'loanConfirmation']],
  ['refused', ['mgm']],
  ['anew', ['stl', 'loanConfirmation', 'pal', 'document', 'mgm']],
  ['resumed', ['customer', 'resumeApplication', 'otp', 'stl', 'loanConfirmation', 'pal', 'document', 'mgm']],
  ['finished', []],
] as const)('after "%s", only these slices keep the data of an applicant: %j', (exit, left: readonly string[]) => {
  store.dispatch(updateIAMSmartInstalledStatus(true))
  const before = store.getState()
  Object.values(APPLICANT_DATA).flat().forEach(store.dispatch)
  formStore.dispatch({ type: 'UPDATE_VALUES', payload: { id: forms.LOAN_FORM, data: { loanAmount: 5000 } } })
  const used = store.getState()

  clearDataAfter(exit)
  for (const slice of slices) expect(store.getState()[slice]).toEqual((left.includes(slice) ? used : before)[slice])
  const typed = formStore.getState()[forms.LOAN_FORM]?.values
  expect(typed).toEqual(initialState[forms.LOAN_FORM]?.values)
  clearDataAfter('finished')
})
