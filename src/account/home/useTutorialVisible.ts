import { useState } from 'react'
import { useToasts } from '@/ui/feedback/toast'

/**
 * Returns whether to show the tutorial. It starts once no toast is visible, because the two would cover each other.
 * Later toasts don't end it.
 */
export function useTutorialVisible(isWanted: boolean) {
  const isQuiet = useToasts().length === 0
  const [hasBegun, setBegun] = useState(false)
  const isThere = isWanted && (hasBegun || isQuiet)
  if (isThere !== hasBegun) setBegun(isThere)
  return isThere
}
