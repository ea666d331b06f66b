import { fits, oneOf, record, type Shape } from '@/core/shapes'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

const okStatus = record({ resultStatus: oneOf(LoanApplicationConstants.RESULT_STATUS_OK) })

/** Returns a stricter version of `shape`, which accepts data only if the field `resultStatus` is "0". */
export const requireOkStatus =
  <Data extends object>(shape: Shape<Data>): Shape<Data> =>
  given =>
    shape(fits(okStatus, given) ? given : undefined)
