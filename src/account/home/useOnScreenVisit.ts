import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { getCurrentRouteName, navigationRef } from '@/core/navigation'
import { POPUPS } from '@/core/tables/screens'
import { useLatestCallback } from '@/ui/useLatestCallback'

/**
 * Calls `onVisit` whenever the customer comes to the calling screen. If `includesFirst` is false, the first time
 * doesn't count. Closing a popup above the screen never counts.
 * The returned function tells whether the customer has left the screen for another one.
 */
export function useOnScreenVisit(onVisit: () => void, includesFirst = true) {
  const { isFocused } = useNavigation()
  const visit = useLatestCallback(onVisit)
  const hasLeft = useRef(includesFirst)
  const isAway = useCallback(() => {
    // If popups counted, closing the error alert of a request would repeat the request.
    if (!isFocused() && !POPUPS.includes(getCurrentRouteName() ?? '')) hasLeft.current = true
    return hasLeft.current
  }, [isFocused])
  useEffect(() => navigationRef.addListener('state', isAway), [isAway])
  useFocusEffect(
    useCallback(() => {
      if (hasLeft.current) visit()
      hasLeft.current = false
    }, [visit]),
  )
  return isAway
}

/**
 * Calls `onReturn` whenever the customer comes back to the calling screen from another one. Closing a popup doesn't
 * count. The returned function tells whether the customer has left the screen for another one.
 */
export const useOnScreenReturn = (onReturn: () => void) => useOnScreenVisit(onReturn, false)
