import { hmacSHA256 } from '@/core/helpers/hash'
import type { HkidValue } from '@/core/records/application'
import { settings } from '@/platform/settings'

/** As the lender writes an identity card: with a hyphen before the check character. Nothing while it is incomplete. */
export const toCustomerId = (hkid: Partial<HkidValue> | '' | undefined) =>
  hkid && hkid.idNum && hkid.checksum ? `${hkid.idNum}-${hkid.checksum}` : undefined

/** Stands for an applicant without naming one. The lender makes the same for its links. */
export const makeResumeKey = (customerId: string, mobileNo: string) =>
  hmacSHA256(customerId + settings.resumeHashAppendValue + mobileNo, settings.resumeHashSecret)
