import { hmacSHA256 } from '@/core/helpers/hash'
import { settings } from '@/platform/settings'

/**
 * Returns a keyed hash of an applicant's identity card and mobile number. It identifies them without storing their
 * data. The lender puts the same hash into its links.
 */
export const hashApplicant = (customerId: string, mobileNo: string) =>
  hmacSHA256(customerId + settings.resumeHashAppendValue + mobileNo, settings.resumeHashSecret)
