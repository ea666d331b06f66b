import { useEffect, useState } from 'react'
import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { monthlyInstalment } from '@/core/helpers/instalment'
import { numeric } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { preapproval } = API_PATHS.mobile

/** In per cent per instalment. No rate is a failure, which is not the same as a rate of 0. */
export function getInterestRate(loanAmount: number, numberOfInstalment: number, { silent = true } = {}) {
  const request = { loanCode: '01', loanAmount, numberOfInstalment }
  return toAnswer(HttpService().post(preapproval.getInterestRate, request, { noAuth: true, silent }), numeric)
}

/** The lender is asked only after a pause in typing or turning the dial. */
const PAUSE_MS = 300

/** The monthly instalment, once the rate for exactly this amount and these months is known. */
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
  return isKnown && known.rate !== undefined ? monthlyInstalment(amount, months, known.rate) : undefined
}
