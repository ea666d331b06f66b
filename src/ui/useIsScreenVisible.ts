import { useIsFocused } from '@react-navigation/native'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'

/**
 * Returns whether this screen is in front, and the splash screen no longer covers it. Returns false while a popup lies
 * over the screen.
 */
export function useIsScreenVisible() {
  const isUncovered = useAppSelector(splashAnimationFinishedSelector)
  return useIsFocused() && isUncovered
}
