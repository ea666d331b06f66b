import { useCallback, useEffect, useState } from 'react'
import { showFailure } from '@/core/callGateway'
import { monthlyInstalment } from '@/core/helpers/instalment'
import { withOverlay } from '@/core/overlay'
import { getInterestRate } from '@/shared/loanRequest/interestRate'

/** The monthly instalment, for which the page waits. Nothing while the lender names no rate: then it can be asked again. */
export function useInstalment(amount: number, months: number) {
  const [known, setKnown] = useState<{ amount: number; months: number; instalment: number }>()
  const askForRate = useCallback(async () => {
    const answer = await withOverlay(() => getInterestRate(amount, months, { silent: false }))
    if (answer.outcome !== 'good') return showFailure(answer)
    setKnown({ amount, months, instalment: monthlyInstalment(amount, months, answer.data) })
  }, [amount, months])
  useEffect(() => {
    if (amount) void askForRate()
  }, [amount, askForRate])
  const isKnown = known?.amount === amount && known.months === months
  return { instalment: isKnown ? known.instalment : undefined, askForRate }
}
