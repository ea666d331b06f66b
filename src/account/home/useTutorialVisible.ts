import { useState } from 'react'
import { useToasts } from '@/ui/feedback/toast'

/**
 * Returns whether to show the tutorial now. `isWanted` says whether the screen has one to show. It starts once no toast
 * is visible, because they would cover each other. Later toasts don't end it.
 */
export function useTutorialVisible(isWanted: boolean) {
  const isQuiet = useToasts().length === 0
  const [hasBegun, setBegun] = useState(false)
  const isVisible = isWanted && (hasBegun || isQuiet)
  if (isVisible !== hasBegun) setBegun(isVisible)
  return isVisible
}
