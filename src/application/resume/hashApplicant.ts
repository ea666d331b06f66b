import { hmacSHA256 } from '@/core/helpers/hash'
import { settings } from '@/platform/settings'

/**
 * Returns a keyed hash of an applicant's identity card number and mobile number. With it, the app recognises an
 * applicant without storing their data. The lender puts the same hash into its links. `customerId` must have a hyphen
 * before its check character, and `mobileNo` eight digits.
 */
export const hashApplicant = (customerId: string, mobileNo: string) =>
  hmacSHA256(customerId + settings.resumeHashAppendValue + mobileNo, settings.resumeHashSecret)
