import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { onForeground } from '@/platform/foreground'
import { useLatestCallback } from './useLatestCallback'

/**
 * Calls `refresh` when the user returns to the app after at least 30 seconds. If the phone is offline, waits until it
 * is online. If another screen or a popup is in front, waits until this screen is in front again. Use it on a screen
 * that stays open and would otherwise never load its data again.
 * `refresh` may come minutes after the return, so it must keep what the user has typed since.
 * Screens that show the same data pass the same `sharedIsDue`. Create it once, outside of the components, as
 * `{ current: false }`. The first of them that is in front then calls `refresh`, even if it was opened after the return.
 */
export function useRefreshOnForeground(refresh: () => void, sharedIsDue?: { current: boolean }) {
  const { isFocused } = useNavigation()
  const ownIsDue = useRef(false)
  const isDue = sharedIsDue ?? ownIsDue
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
    [refreshIfDue, isDue],
  )
}
