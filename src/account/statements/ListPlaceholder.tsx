import { loadingSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { LoadingDots } from '@/ui/feedback/LoadingDots'

/**
 * Shows loading dots in place of a list that hasn't loaded. If loading has failed (`isMissing`), it shows a Retry
 * button. While the loading overlay is visible, there are no dots.
 */
export function ListPlaceholder({ isMissing, onRetry }: { isMissing: boolean; onRetry: () => void }) {
  const isCovered = useAppSelector(loadingSelector)
  if (isMissing) return <RetryNotice onRetry={onRetry} />
  return isCovered ? null : <LoadingDots />
}
