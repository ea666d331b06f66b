import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { getCurrentRouteName, navigationRef } from '@/core/navigation'
import { POPUPS } from '@/core/tables/screens'
import { useLatestCallback } from '@/ui/useLatestCallback'

/**
 * Runs whenever the customer comes to the screen. A popup that closes over it is no visit: what tells of a failed call
 * would make the same call again. Gives what tells whether the customer is elsewhere.
 */
export function useVisits(onVisit: () => void, isFirst = true) {
  const { isFocused } = useNavigation()
  const visit = useLatestCallback(onVisit)
  const hasLeft = useRef(isFirst)
  const isAway = useCallback(() => {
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

/** The same for whoever comes back, and not as the screen opens. */
export const useReturns = (onReturn: () => void) => useVisits(onReturn, false)
