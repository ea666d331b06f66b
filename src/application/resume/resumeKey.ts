import { parseHKID } from '@/core/helpers/formats'
import { hmacSHA256 } from '@/core/helpers/hash'
import type { HkidValue } from '@/core/records/application'
import { settings } from '@/platform/settings'

/** The identity card as the lender writes it. Nothing while a part is missing. */
export const toCustomerId = ({ idNum, checksum }: Partial<HkidValue> = {}) =>
  idNum && checksum ? parseHKID({ idNum, checksum }) : undefined

/** Stands for an applicant without naming one. The lender makes the same for its links. */
export const makeResumeKey = (customerId: string, mobileNo: string) =>
  hmacSHA256(customerId + settings.resumeHashAppendValue + mobileNo, settings.resumeHashSecret)
