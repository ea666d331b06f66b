import { lookUp, tellNotReceived } from '@/core/commit'
import { isTurnedDown, type Answer, type Failure } from '@/core/gateway/answers'

type LoanToLookAt = {
  /** Asks for the loan. The lender shows only those that still wait. */
  find: () => Promise<Answer<unknown>>
  /** Signs once more. The lender gives the same answer to the same signature, so this brings that of a loan that is taken. */
  sign: () => void
  /** The loan still waits, and can be signed. */
  onMissing?: () => void
}

/** For whoever has signed for a loan and heard nothing. */
export const lookAtLoan = ({ find, sign, onMissing }: LoanToLookAt) =>
  lookUp(async () => {
    const answer = await find()
    if (answer.outcome !== 'good') return isAnswered(answer) ? sign : undefined
    return () => {
      onMissing?.()
      tellNotReceived()
    }
  })

/** A lender in trouble knows nothing of the loan, unless a code of its own says why it isn't shown. */
const isAnswered = (answer: Failure) => isTurnedDown(answer) || (answer.outcome === 'refused' && !!answer.code)
