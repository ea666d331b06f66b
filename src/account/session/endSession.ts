import { resetRepayment } from '@/account/repayment/repaymentSlice'
import { setZolvaLogoutFailure, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import * as forms from '@/core/tables/formNames'
import { formStore, initialState, SET_FORM } from '@/forms/formStore'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'
import { AccountService } from './accountService'

/** What account holders tell of themselves and their money. An application in the same phone stays. */
const ACCOUNT_FORMS = [
  forms.ZOLVARESIDENTIAL_FORM,
  forms.COMPANY_FORM,
  forms.ZOLVA_FUNDTRANSFER_FORM,
  forms.CREDIT_LIMIT_FORM,
  forms.REPAYMENT_QR_FORM,
  forms.CHANGEEMAIL,
] as const

/**
 * The one way out. The session ends on this device at once. The gateway is told when it can be reached, and nobody waits
 * for it.
 */
export function endSession() {
  const { jwt } = store.getState().zolva
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(resetReferralCode())
  store.dispatch(resetRepayment())
  for (const id of ACCOUNT_FORMS) {
    formStore.dispatch({ type: SET_FORM, payload: { id, data: { ...initialState[id] } } })
  }
  if (jwt) AccountService.zolvaLogout(jwt, { silent: true }).catch(() => store.dispatch(setZolvaLogoutFailure()))
}
