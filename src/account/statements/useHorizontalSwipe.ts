import { useMemo } from 'react'
import { PanResponder } from 'react-native'
import { ignoreClickAfterDrag } from '@/platform/mouseAndKeyboard'
import { useDimensions } from '@/ui/dimensions'
import { useLatestCallback } from '@/ui/useLatestCallback'

/** In points. A shorter movement may still be a press. */
const MIN_DISTANCE = 20

/**
 * Returns touch handlers for a view. They call `onSwipe` when the customer swipes in this direction, across at least a
 * quarter of the window. The view's content can still scroll vertically.
 */
export function useHorizontalSwipe(direction: 'left' | 'right', onSwipe: () => void) {
  const { windowWidth } = useDimensions()
  const lead = useLatestCallback(onSwipe)
  return useMemo(() => {
    const towards = direction === 'right' ? 1 : -1
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > Math.max(MIN_DISTANCE, Math.abs(dy)),
      onPanResponderRelease(_event, { dx, vx }) {
        ignoreClickAfterDrag()
        if (vx * towards > 0 && dx * towards >= windowWidth / 4) lead()
      },
    })
    return panHandlers
  }, [direction, windowWidth, lead])
}
