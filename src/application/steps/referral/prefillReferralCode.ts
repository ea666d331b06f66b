import { store } from '@/core/store'
import { MGM_FORM } from '@/core/tables/formNames'
import { filterText } from '@/forms/inputs/filters'
import { formStore, UPDATE_VALUES } from '@/forms/formStore'

export const MAX_REFERRAL_CODE_LENGTH = 11

/**
 * Fills in the referral code from a friend's link. Does nothing if the applicant has already entered or deleted a code.
 */
export function prefillReferralCode() {
  const { friendCode } = store.getState().mgm
  const referralCode = filterText(friendCode, { onlyEngAndDigits: true }).slice(0, MAX_REFERRAL_CODE_LENGTH)
  if (!referralCode || formStore.getState()[MGM_FORM]?.values?.referralCode !== undefined) return
  formStore.dispatch({ type: UPDATE_VALUES, payload: { id: MGM_FORM, data: { referralCode } } })
}
