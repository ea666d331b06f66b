import { validatePromoCodeFailure } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { goBack } from '@/core/navigation'
import { store } from '@/core/store'
import { MGM_FORM, PROMO_FORM } from '@/core/tables/formNames'
import { formStore, UPDATE_FORM } from '@/forms/formStore'
import { resetReferralCode } from '@/core/mgmSlice'

function clearForm(id: typeof MGM_FORM | typeof PROMO_FORM) {
  formStore.dispatch({ type: UPDATE_FORM, payload: { id, data: { values: {}, errors: {} } } })
}

function removePromoCode() {
  goBack()
  store.dispatch(validatePromoCodeFailure())
  clearForm(PROMO_FORM)
}

/**
 * Removes the friend's referral code from the application, and resets the whole `mgm` slice. Call this only from a
 * button of a popup, because it also closes the popup or screen on top.
 */
export function removeReferralCode() {
  goBack()
  store.dispatch(resetReferralCode())
  clearForm(MGM_FORM)
}

/**
 * Shows an alert that asks which code to keep, because an application can't have both a promotion code and a friend's
 * referral code. The alert's buttons remove the other code, and then call `onRemoved`. If the applicant closes the
 * alert instead, both codes stay.
 */
export const askPromoOrReferralCode = (onRemoved?: () => void) =>
  showAlert(
    {
      header: 'mgm:conjunction_popup.title',
      message: 'mgm:conjunction_popup.desc',
      primaryBtnTitle: 'mgm:conjunction_popup.primary_btn_label',
      secondaryBtnTitle: 'mgm:conjunction_popup.secondary_btn_label',
    },
    {
      primaryBtnCommits: true,
      primaryBtnOnClick() {
        removePromoCode()
        onRemoved?.()
      },
      secondaryBtnCommits: true,
      secondaryBtnOnClick() {
        removeReferralCode()
        onRemoved?.()
      },
    },
  )
