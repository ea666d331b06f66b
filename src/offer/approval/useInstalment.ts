import { useEffect, useState } from 'react'
import { changeLoading } from '@/core/appSlice'
import { monthlyInstalment } from '@/core/helpers/instalment'
import { store } from '@/core/store'
import { getInterestRate } from '@/shared/loanRequest/interestRate'

/** The monthly instalment, for which the page waits. Nothing while the lender names no rate. */
export function useInstalment(amount: number, months: number) {
  const [instalment, setInstalment] = useState<number>()
  useEffect(() => {
    if (!amount) return
    let isStale = false
    setInstalment(undefined)
    store.dispatch(changeLoading(true))
    getInterestRate(amount, months, { silent: false })
      .then(rate => !isStale && rate !== undefined && setInstalment(monthlyInstalment(amount, months, rate)))
      // The client has told why.
      .catch(() => undefined)
      .finally(() => store.dispatch(changeLoading(false)))
    return () => void (isStale = true)
  }, [amount, months])
  return instalment
}
