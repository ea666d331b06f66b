import { useEffect, useState } from 'react'
import { HttpService } from '@/core/gateway/httpService'
import { monthlyInstalment } from '@/core/helpers/instalment'
import { API_PATHS } from '@/core/tables/paths'

/** In per cent per instalment. Nothing when the lender names no rate, which is not the same as 0. */
export async function getInterestRate(loanAmount: number, numberOfInstalment: number, { silent = true } = {}) {
  const request = { loanCode: '01', loanAmount, numberOfInstalment }
  const options = { noAuth: true, silent }
  const { data } = await HttpService().post<unknown>(API_PATHS.mobile.preapproval.getInterestRate, request, options)
  const rate = data.status.status === 200 && data.data !== '' ? Number(data.data ?? NaN) : NaN
  return Number.isFinite(rate) ? rate : undefined
}

/** Whoever types or turns the dial is asked about only after a pause. */
const PAUSE_MS = 300

/** The monthly instalment, once the rate for exactly this amount and these months is known. */
export function useMonthlyInstalment(amount: number, months: number) {
  const [known, setKnown] = useState<{ amount: number; months: number; rate?: number }>()
  useEffect(() => {
    if (!amount || !months) return
    let isStale = false
    const timer = setTimeout(async () => {
      const rate = await getInterestRate(amount, months).catch(() => undefined)
      if (!isStale) setKnown({ amount, months, rate })
    }, PAUSE_MS)
    return () => {
      isStale = true
      clearTimeout(timer)
    }
  }, [amount, months])
  const isKnown = known?.amount === amount && known.months === months
  return isKnown && known.rate !== undefined ? monthlyInstalment(amount, months, known.rate) : undefined
}
