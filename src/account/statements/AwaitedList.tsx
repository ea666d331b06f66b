import { loadingSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { LoadingDots } from '@/ui/feedback/LoadingDots'

/**
 * Stands in place of a list that hasn't come. Its dots show only without the overlay, which another call's answer may have
 * taken away.
 */
export function AwaitedList({ isMissing, onRetry }: { isMissing: boolean; onRetry: () => void }) {
  const isCovered = useAppSelector(loadingSelector)
  if (isMissing) return <RetryNotice onRetry={onRetry} />
  return isCovered ? null : <LoadingDots />
}
