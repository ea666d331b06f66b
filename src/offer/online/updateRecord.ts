import { call } from 'typed-redux-saga'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord, type ApplicationRecord } from '@/core/helpers/applicationRecord'

/**
 * Adds fields to the phone's application record if that is about this application. Returns the record as it was before,
 * or nothing if it is about another one.
 */
export function* updateRecord(referenceNumber: string | undefined, fields: Partial<ApplicationRecord>) {
  const sent = yield* callWithoutThrowing(() => applicationRecord.readFor(referenceNumber))
  if (sent) yield* callWithoutThrowing(() => applicationRecord.merge(fields))
  return sent
}

/** Reports an error of the phone's storage instead of throwing it. The lender's answer is still good without it. */
export const callWithoutThrowing = <T>(work: () => Promise<T>) =>
  call(() =>
    work().catch(error => {
      captureErrorWithExtraData(error)
      return undefined
    }),
  )
