import { useState } from 'react'
import { useToasts } from '@/ui/feedback/toast'

/**
 * Whether the tour is there. It waits until all that was told at the top of the screen is gone: it would darken that, and be
 * covered by it. What is told later doesn't end it.
 */
export function useTour(isWanted: boolean) {
  const isQuiet = useToasts().length === 0
  const [hasBegun, setBegun] = useState(false)
  const isThere = isWanted && (hasBegun || isQuiet)
  if (isThere !== hasBegun) setBegun(isThere)
  return isThere
}
