import { useCallback, useEffect, useState } from 'react'
import { showFailure } from '@/core/callGateway'
import { calculateMonthlyInstalment } from '@/core/helpers/instalment'
import { withOverlay } from '@/core/overlay'
import { getInterestRate } from '@/shared/loanRequest/interestRate'

/**
 * Requests the interest rate of a loan from the lender, and returns the monthly `instalment`. The instalment is
 * undefined until the rate has arrived. The loading overlay covers the app during the request. If the request fails,
 * shows a message. Call `requestRate` to try again. Requests nothing by itself while `amount` is 0.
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
