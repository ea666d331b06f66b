import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { onForeground } from '@/platform/foreground'
import { useLatestCallback } from './useLatestCallback'

/**
 * For a page that loads its data once and stays open. Calls `refresh` when the app returns to the foreground after a
 * while. If another page is in front by then, it waits until that closes. A push message may have opened it, and
 * nothing should cover what the customer reads.
 */
export function useRefreshOnForeground(refresh: () => void) {
  const { isFocused } = useNavigation()
  const isDue = useRef(false)
  const refreshIfDue = useLatestCallback(() => {
    if (!isDue.current || !isFocused()) return
    isDue.current = false
    refresh()
  })
  useFocusEffect(refreshIfDue)
  useEffect(
    () =>
      onForeground(() => {
        isDue.current = true
        refreshIfDue()
      }),
    [refreshIfDue],
  )
}
