import { showNotReceived, type OutcomeCheck } from '@/core/commit'
import type { Answer, Failure } from '@/core/gateway/answers'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

type LoanToLookAt = {
  /** Asks for the loan. The lender shows only those that still wait. */
  find: () => Promise<Answer<unknown>>
  /** Whether the lender shows it no more because it is taken. Any other refusal says nothing about the loan. */
  isTaken: (refusal: Failure) => boolean
  /** Signs once more. The lender gives the same answer to the same signature, so this brings that of a loan that is taken. */
  sign: () => void
  /** The loan still waits, and can be signed. */
  onMissing?: () => void
}

/** For whoever has signed for a loan and heard nothing. They only want to know: nothing is signed that still waits. */
export const lookAtLoan = ({ find, isTaken, sign, onMissing }: LoanToLookAt): OutcomeCheck => ({
  async find() {
    const answer = await find()
    if (answer.outcome !== 'good') return isTaken(answer) ? sign : undefined
    return () => {
      onMissing?.()
      showNotReceived()
    }
  },
})

/**
 * The lender says the same of a loan that is taken as to a proof that no longer counts. It is safe to sign once more either way:
 * the first brings its answer, and with the second nothing is signed.
 */
const TAKEN_OR_EXPIRED = LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN

/** Of a loan with an account number. An error's code may look like that. */
export const waitsNoLonger = ({ status, code }: Failure) => status === 200 && code === TAKEN_OR_EXPIRED
