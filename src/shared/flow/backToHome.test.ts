/*
 * Changes several store slices and the loan form, calls `backToHomeResetState`, and compares the
 * result with snapshots taken on the way.
 */
import { verifyOtpRequestSuccess } from '@/account/otp/otpSlice'
import { setSkipIdv } from '@/application/idv/idvSlice'
import { store } from '@/core/store'
import { LOAN_FORM } from '@/core/tables/formNames'
import { formStore, initialState } from '@/forms/formStore'
import { updateConfirmationAgreement } from '@/offer/confirmation/loanConfirmationSlice'
import { updateAgreement } from '@/offer/loanOffer/stlSlice'
import { setFromDeepLink } from '@/referral/mgm/mgmSlice'
import { backToHomeResetState } from './backToHome'

test('who quits leaves nothing of the loan behind, but keeps the referral', () => {
  // Taken before the first dispatch, as the values that the slices must return to.
  const { idv, otp, stl, loanConfirmation } = store.getState()
  const actions = [
    setSkipIdv(true),
    verifyOtpRequestSuccess('token'),
    updateAgreement({ loanAgreementRead: true }),
    updateConfirmationAgreement({ loanAgreementRead: true }),
    setFromDeepLink(true),
  ]
  actions.forEach(store.dispatch)
  const used = store.getState()
  // `toContain` compares by identity, so `idv` must have become a new object by now.
  expect([used.idv, used.otp, used.stl, used.loanConfirmation]).not.toContain(idv)

  // Forms live in a store of their own, so they are filled and checked separately.
  formStore.dispatch({ type: 'UPDATE_VALUES', payload: { id: LOAN_FORM, data: { loanAmount: 5000 } } })
  backToHomeResetState(store.dispatch)
  expect(formStore.getState()).toEqual(initialState)
  expect(store.getState()).toMatchObject({ idv, otp, stl, loanConfirmation })
  // Compares with the state after `setFromDeepLink(true)`, not with the initial one.
  expect(store.getState().mgm).toEqual(used.mgm)
})
