import { useIsFocused } from '@react-navigation/native'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'

/** Whether a screen is in front: nothing lies over it, the splash included. */
export function useIsSeen() {
  const isUncovered = useAppSelector(splashAnimationFinishedSelector)
  return useIsFocused() && isUncovered
}
