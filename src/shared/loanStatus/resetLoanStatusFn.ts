import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'
import { resetLoanStatus } from '@/offer/online/stlSlice'
import { clearStlReferralCode } from '@/core/mgmSlice'

/** The application has come to its end, and this device is free for the next one. */
export async function resetLoanStatusFn(clearsReferralCode = true) {
  await applicationRecord.remove()
  store.dispatch(resetLoanStatus())
  if (clearsReferralCode) store.dispatch(clearStlReferralCode())
}
