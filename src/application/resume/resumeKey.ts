import { hmacSHA256 } from '@/core/helpers/hash'
import { settings } from '@/platform/settings'

/** A hash that stands for an applicant and names nobody. The lender makes the same for its links. */
export const makeResumeKey = (customerId: string, mobileNo: string) =>
  hmacSHA256(customerId + settings.resumeHashAppendValue + mobileNo, settings.resumeHashSecret)
