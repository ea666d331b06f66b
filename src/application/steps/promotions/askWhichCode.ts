import { validatePromoCodeFailure } from '@/application/idv/idvSlice'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { MGM_FORM, PROMO_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { formStore, UPDATE_FORM } from '@/forms/formStore'
import { i18n } from '@/i18n/translator'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'

function empty(id: typeof MGM_FORM | typeof PROMO_FORM) {
  formStore.dispatch({ type: UPDATE_FORM, payload: { id, data: { values: {}, errors: {} } } })
}

function dropPromoCode() {
  goBack()
  store.dispatch(validatePromoCodeFailure())
  empty(PROMO_FORM)
}

/** Closes the popup that asked. */
export function dropReferralCode() {
  goBack()
  store.dispatch(resetReferralCode())
  empty(MGM_FORM)
}

/** Of a promo code and a friend's code only one can go with an application. */
export const askWhichCode = (goOn?: () => void) =>
  navigate(ROUTES.AlertPopUp, {
    header: i18n.t('mgm:conjunction_popup.title'),
    message: i18n.t('mgm:conjunction_popup.desc'),
    primaryBtnTitle: i18n.t('mgm:conjunction_popup.primary_btn_label'),
    primaryBtnOnClick() {
      dropPromoCode()
      goOn?.()
    },
    secondaryBtnTitle: i18n.t('mgm:conjunction_popup.secondary_btn_label'),
    secondaryBtnOnClick() {
      dropReferralCode()
      goOn?.()
    },
  })
