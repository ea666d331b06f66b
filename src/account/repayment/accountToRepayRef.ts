import { createRef } from 'react'
import type { View } from 'react-native'

/** The ref of the account number in the header of the repayment screen. `RepaymentGuide` points at it. */
export const accountToRepayRef = createRef<View>()
