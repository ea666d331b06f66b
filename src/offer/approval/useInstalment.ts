import { useCallback, useEffect, useState } from 'react'
import { showAlert } from '@/core/alerts'
import { underOverlay } from '@/core/ask'
import { monthlyInstalment } from '@/core/helpers/instalment'
import { getInterestRate } from '@/shared/loanRequest/interestRate'

/** The monthly instalment, for which the page waits. Nothing while the lender names no rate: then it can be asked again. */
export function useInstalment(amount: number, months: number) {
  const [known, setKnown] = useState<{ amount: number; months: number; instalment: number }>()
  const askForRate = useCallback(async () => {
    try {
      const rate = await underOverlay(() => getInterestRate(amount, months, { silent: false }))
      if (rate === undefined) showAlert({ message: 'common:SERVER_ERROR' })
      else setKnown({ amount, months, instalment: monthlyInstalment(amount, months, rate) })
    } catch {
      // The client has told why.
    }
  }, [amount, months])
  useEffect(() => {
    if (amount) void askForRate()
  }, [amount, askForRate])
  const isKnown = known?.amount === amount && known.months === months
  return { instalment: isKnown ? known.instalment : undefined, askForRate }
}
