import { showNotReceived, type OutcomeCheck } from '@/core/commit'
import type { Answer, Failure } from '@/core/gateway/answers'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

type LoanCheckOptions = {
  /** Requests the loan. The lender returns only loans that aren't signed yet. */
  find: () => Promise<Answer<unknown>>
  /** Returns whether the lender refuses because the loan is signed. Any other refusal says nothing about the loan. */
  isSigned: (refusal: Failure) => boolean
  /** Sends the signature again. For a signed loan, the lender then repeats its first answer. */
  signAgain: () => void
  /** Called if the loan isn't signed yet, so the borrower can sign it again. */
  onNotReceived?: () => void
}

/**
 * Creates the option `checkOutcome` of `commit` for a signature. If the answer to the signature gets lost, an alert
 * opens. Its button calls `find`, which requests the loan. The lender returns the loan only if it isn't signed yet:
 *
 * - If the lender returns the loan, shows that the signature wasn't received, and calls `onNotReceived`.
 * - If the lender refuses, and `isSigned` returns true for the refusal, calls `signAgain`. For a signed loan, the
 *   lender then only repeats the lost answer.
 * - Otherwise the alert about the lost answer opens again.
 */
export const createSignatureOutcomeCheck = ({
  find,
  isSigned,
  signAgain,
  onNotReceived,
}: LoanCheckOptions): OutcomeCheck => ({
  async find() {
    const answer = await find()
    if (answer.outcome !== 'good') return isSigned(answer) ? signAgain : undefined
    return () => {
      onNotReceived?.()
      showNotReceived()
    }
  },
})

/**
 * The lender returns the same code for a signed loan and for an expired proof of the borrower's identity. Signing again
 * is safe in both cases: a signed loan returns its first answer, and with an expired proof nothing is signed.
 */
const TAKEN_OR_EXPIRED = LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN

/**
 * Returns whether the lender refuses because the loan is signed, or because the proof of the borrower's identity has
 * expired. Only for loans with an account number, and with status 200: after a failed request the same code means
 * something else.
 */
export const isSignedOrExpired = ({ status, code }: Failure) => status === 200 && code === TAKEN_OR_EXPIRED
