import { useEffect, useState } from 'react'
import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { calculateMonthlyInstalment } from '@/core/helpers/instalment'
import { numeric } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { preapproval } = API_PATHS.mobile

/**
 * Requests the interest rate for this amount and number of monthly instalments. The `data` of the answer is the rate in
 * percent a month. An answer without a rate counts as a failure. A failure shows an alert only if `silent` is false, or
 * if the phone is offline.
 */
export function getInterestRate(loanAmount: number, numberOfInstalment: number, { silent = true } = {}) {
  const request = { loanCode: '01', loanAmount, numberOfInstalment }
  return toAnswer(HttpService().post(preapproval.getInterestRate, request, { noAuth: true, silent }), numeric)
}

/** How long typing or turning the slider must pause before the lender is asked for the rate. */
const PAUSE_MS = 300

/**
 * Returns the monthly instalment in Hong Kong dollars. Requests the interest rate for it whenever `amount` or `months`
 * changes. Returns undefined until the rate is known, after a failed request, and if `amount` or `months` is 0.
 */
export function useMonthlyInstalment(amount: number, months: number) {
  const [known, setKnown] = useState<{ amount: number; months: number; rate?: number }>()
  useEffect(() => {
    if (!amount || !months) return
    let isStale = false
    const timer = setTimeout(async () => {
      const answer = await getInterestRate(amount, months)
      if (!isStale) setKnown({ amount, months, rate: answer.outcome === 'good' ? answer.data : undefined })
    }, PAUSE_MS)
    return () => {
      isStale = true
      clearTimeout(timer)
    }
  }, [amount, months])
  const isKnown = known?.amount === amount && known.months === months
  return isKnown && known.rate !== undefined ? calculateMonthlyInstalment(amount, months, known.rate) : undefined
}
