import { useCallback, useEffect, useState } from 'react'
import { showFailure } from '@/core/callGateway'
import { monthlyInstalment } from '@/core/helpers/instalment'
import { withOverlay } from '@/core/overlay'
import { getInterestRate } from '@/shared/loanRequest/interestRate'

/**
 * Returns the monthly instalment of a loan, and `requestRate`, which requests the interest rate again after a failure.
 * The instalment is undefined until the rate is known. The loading overlay covers the screen during each request. With
 * `amount` 0 nothing is requested.
 */
export function useInstalmentWithRetry(amount: number, months: number) {
  const [known, setKnown] = useState<{ amount: number; months: number; instalment: number }>()
  const requestRate = useCallback(async () => {
    const answer = await withOverlay(() => getInterestRate(amount, months, { silent: false }))
    if (answer.outcome !== 'good') return showFailure(answer)
    setKnown({ amount, months, instalment: monthlyInstalment(amount, months, answer.data) })
  }, [amount, months])
  useEffect(() => {
    if (amount) void requestRate()
  }, [amount, requestRate])
  const isKnown = known?.amount === amount && known.months === months
  return { instalment: isKnown ? known.instalment : undefined, requestRate }
}
