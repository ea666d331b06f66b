import { fits, oneOf, record, type Shape } from '@/core/shapes'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

const done = record({ resultStatus: oneOf(LoanApplicationConstants.RESULT_STATUS_OK) })

/** A loan moves on only when the lender says so in clear words: an answer without its code is none. */
export const whenDone =
  <Data extends object>(holds: Shape<Data>): Shape<Data> =>
  given =>
    holds(fits(done, given) ? given : undefined)
