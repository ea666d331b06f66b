import { loadingSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { LoadingDots } from '@/ui/feedback/LoadingDots'

/**
 * Shown in place of a list that hasn't loaded: loading dots, or a Retry button after a failure. The dots are hidden
 * while the overlay is visible.
 */
export function ListPlaceholder({ isMissing, onRetry }: { isMissing: boolean; onRetry: () => void }) {
  const isCovered = useAppSelector(loadingSelector)
  if (isMissing) return <RetryNotice onRetry={onRetry} />
  return isCovered ? null : <LoadingDots />
}
