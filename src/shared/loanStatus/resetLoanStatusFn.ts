import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'
import { resetLoanStatus } from '@/offer/online/stlSlice'
import { clearStlReferralCode } from '@/core/mgmSlice'

/**
 * Removes the submitted application from this phone, so that a new one can start. Call it when the application has
 * ended. Also clears the referral code that the customer got with it, unless `clearsReferralCode` is false.
 */
export async function resetLoanStatusFn(clearsReferralCode = true) {
  await applicationRecord.remove()
  store.dispatch(resetLoanStatus())
  if (clearsReferralCode) store.dispatch(clearStlReferralCode())
}
