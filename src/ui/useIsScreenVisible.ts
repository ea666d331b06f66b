import { useIsFocused } from '@react-navigation/native'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'

/** Whether this screen is visible: no other screen lies over it, and neither does the splash. */
export function useIsScreenVisible() {
  const isUncovered = useAppSelector(splashAnimationFinishedSelector)
  return useIsFocused() && isUncovered
}
