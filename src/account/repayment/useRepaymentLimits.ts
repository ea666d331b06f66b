import { useMemo } from 'react'
import { useAppSelector } from '@/core/store'
import { limitsOf } from './limits'
import { repaymentSysConfigSelector, type RepaymentMethod } from './repaymentSlice'

const dollars = new Intl.NumberFormat('en-US', { style: 'currency', currency: 'HKD', minimumFractionDigits: 0 })

/** Returns the smallest and the largest amount that a repayment code can have. */
export function useLimits(method?: RepaymentMethod) {
  const rows = useAppSelector(repaymentSysConfigSelector)
  return useMemo(() => limitsOf(rows, method), [rows, method])
}

/** Returns the limits as formatted amounts. */
export function useRepaymentLimits(method?: RepaymentMethod) {
  const { min, max } = useLimits(method)
  return { formattedMinLimit: dollars.format(min), formattedMaxLimit: dollars.format(max) }
}
