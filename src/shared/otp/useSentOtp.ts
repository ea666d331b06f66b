import { useState } from 'react'
import { store, type RootState } from '@/core/store'

/**
 * Returns what the store knew about the one-time password when this screen opened, such as its receiver. So it stays
 * the same when another screen requests one. Call `refreshSent` after this screen has requested a new one.
 */
export function useSentOtp<Sent>(select: (state: RootState) => Sent) {
  const read = () => select(store.getState())
  const [sent, setSent] = useState(read)
  return { sent, refreshSent: () => setSent(read()) }
}
