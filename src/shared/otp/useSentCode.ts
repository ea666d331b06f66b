import { useState } from 'react'
import { store, type RootState } from '@/core/store'

/**
 * Where the code of this page went, and how it begins. While the page lies beneath another, somebody else may get a code on
 * this phone.
 */
export function useSentCode<Sent>(select: (state: RootState) => Sent) {
  const read = () => select(store.getState())
  const [sent, setSent] = useState(read)
  return { sent, followNewCode: () => setSent(read()) }
}
