import { createRef } from 'react'
import type { View } from 'react-native'

/** Where the header of the repayment screen names the account. The screen's guide points there. */
export const repaidAccountBox = createRef<View>()
