import { useCallback, useEffect, useState } from 'react'
import { showFailure } from '@/core/callGateway'
import { calculateMonthlyInstalment } from '@/core/helpers/instalment'
import { withOverlay } from '@/core/overlay'
import { getInterestRate } from '@/shared/loanRequest/interestRate'

/**
 * Requests the interest rate of a loan, and returns the monthly `instalment`, which is undefined until the rate is
 * known. The loading overlay covers the screen meanwhile. A failure shows a message. `requestRate` then tries again.
 * With `amount` 0 the hook requests nothing.
 */
export function useInstalmentWithRetry(amount: number, months: number) {
  const [known, setKnown] = useState<{ amount: number; months: number; instalment: number }>()
  const requestRate = useCallback(async () => {
    const answer = await withOverlay(() => getInterestRate(amount, months, { silent: false }))
    if (answer.outcome !== 'good') return showFailure(answer)
    setKnown({ amount, months, instalment: calculateMonthlyInstalment(amount, months, answer.data) })
  }, [amount, months])
  useEffect(() => {
    if (amount) void requestRate()
  }, [amount, requestRate])
  const isKnown = known?.amount === amount && known.months === months
  return { instalment: isKnown ? known.instalment : undefined, requestRate }
}
