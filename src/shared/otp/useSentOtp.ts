import { useState } from 'react'
import { store, type RootState } from '@/core/store'

/**
 * Returns `sent`: what `select` has read from the store when this screen opened, such as the receiver of its one-time
 * password. `sent` stays the same when another screen requests a one-time password. Call `refreshSent` once the
 * lender has sent a new one for this screen.
 */
export function useSentOtp<Sent>(select: (state: RootState) => Sent) {
  const read = () => select(store.getState())
  const [sent, setSent] = useState(read)
  return { sent, refreshSent: () => setSent(read()) }
}
