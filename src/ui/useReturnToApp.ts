import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { onReturn } from '@/platform/returns'
import { useLatest } from './useLatest'

/**
 * For a page whose news get old: looks again when somebody comes back to the app after a while and finds the page in front.
 * They may be reading, so nothing should cover it meanwhile.
 */
export function useReturnToApp(look: () => void) {
  const lookAgain = useLatest(look)
  useFocusEffect(useCallback(() => onReturn(lookAgain), [lookAgain]))
}
