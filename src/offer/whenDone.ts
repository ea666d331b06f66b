import { fits, oneOf, record, type Shape } from '@/core/shapes'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

const done = record({ resultStatus: oneOf(LoanApplicationConstants.RESULT_STATUS_OK) })

/**
 * Wraps a shape so that it accepts data only if `resultStatus` is "0". Data without a `resultStatus` is invalid too.
 */
export const whenDone =
  <Data extends object>(holds: Shape<Data>): Shape<Data> =>
  given =>
    holds(fits(done, given) ? given : undefined)
