import { resetRepayment } from '@/account/repayment/repaymentSlice'
import { setZolvaLogoutFailure, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { ClarityService } from '@/core/clarityService'
import { endCallsOf } from '@/core/gateway/httpService'
import { store } from '@/core/store'
import * as forms from '@/core/tables/formNames'
import { emptyForms } from '@/forms/formStore'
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
  emptyForms(ACCOUNT_FORMS)
  if (!jwt) return
  endCallsOf(jwt)
  AccountService.zolvaLogout(jwt, { silent: true }).catch(() => store.dispatch(setZolvaLogoutFailure()))
}

/** Nobody has gone on for long: who touches the phone next is not to be recorded under the customer's name. */
export function expireSession() {
  const { isLogin } = store.getState().zolva
  endSession()
  if (isLogin) void ClarityService.startAnonymousSession()
}
