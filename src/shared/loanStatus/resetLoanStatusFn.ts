import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { store } from '@/core/store'
import { resetLoanStatus } from '@/offer/online/stlSlice'
import { clearStlReferralCode } from '@/core/mgmSlice'

/** The application has come to its end, and this device is free for the next one. */
export async function resetLoanStatusFn(clearsReferralCode = true) {
  // A full phone may remember it at its next start, and then hears once more that it has ended.
  await applicationRecord.remove().catch(captureErrorWithExtraData)
  store.dispatch(resetLoanStatus())
  if (clearsReferralCode) store.dispatch(clearStlReferralCode())
}
