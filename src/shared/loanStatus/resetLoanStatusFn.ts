import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'
import { resetLoanStatus } from '@/offer/online/stlSlice'
import { clearStlReferralCode } from '@/core/mgmSlice'

/**
 * Removes the submitted application from this phone, when it has ended. After that a new one can start.
 * `clearsReferralCode`: also clears the referral code that belongs to it.
 */
export async function resetLoanStatusFn(clearsReferralCode = true) {
  await applicationRecord.remove()
  store.dispatch(resetLoanStatus())
  if (clearsReferralCode) store.dispatch(clearStlReferralCode())
}
