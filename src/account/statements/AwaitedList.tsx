import { loadingSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { RetryNotice } from '@/ui/feedback/RetryPage'
import { LoadingDots } from '@/ui/feedback/LoadingDots'

/** In place of a list that hasn't come. The overlay may have gone before, with the answer to another call. */
export function AwaitedList({ isMissing, onRetry }: { isMissing: boolean; onRetry: () => void }) {
  const isCovered = useAppSelector(loadingSelector)
  if (isMissing) return <RetryNotice onRetry={onRetry} />
  return isCovered ? null : <LoadingDots />
}
