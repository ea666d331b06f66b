import { useMemo } from 'react'
import { useAppSelector } from '@/core/store'
import { getAmountLimits } from './amountLimits'
import { repaymentSysConfigSelector, type RepaymentMethod } from './repaymentSlice'

const dollars = new Intl.NumberFormat('en-US', { style: 'currency', currency: 'HKD', minimumFractionDigits: 0 })

/**
 * Returns the smallest (`min`) and the largest amount (`max`) of a repayment code for this method, in Hong Kong
 * dollars. Dispatch `getRepaymentSysConfig` to load them. Until then they are HK$100 and HK$10,000.
 */
export function useAmountLimits(method?: RepaymentMethod) {
  const rows = useAppSelector(repaymentSysConfigSelector)
  return useMemo(() => getAmountLimits(rows, method), [rows, method])
}

/** Returns the smallest and the largest amount of a repayment code for this method as texts, such as "HK$100". */
export function useRepaymentLimits(method?: RepaymentMethod) {
  const { min, max } = useAmountLimits(method)
  return { formattedMinLimit: dollars.format(min), formattedMaxLimit: dollars.format(max) }
}
