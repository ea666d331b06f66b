import { useState } from 'react'
import { useToasts } from '@/ui/feedback/toast'

/**
 * Returns whether to show a screen's tutorial now. `isWanted` must be true while the customer hasn't finished it. The
 * tutorial starts once no toast is visible, because toast and tutorial would cover each other. Later toasts don't hide
 * it.
 */
export function useTutorialVisible(isWanted: boolean) {
  const isQuiet = useToasts().length === 0
  const [hasBegun, setBegun] = useState(false)
  const isVisible = isWanted && (hasBegun || isQuiet)
  if (isVisible !== hasBegun) setBegun(isVisible)
  return isVisible
}
