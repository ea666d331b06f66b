import { useMemo } from 'react'
import { PanResponder } from 'react-native'
import { ignoreClick } from '@/platform/clicks'
import { useDimensions } from '@/ui/dimensions'
import { useLatestCallback } from '@/ui/useLatestCallback'

/** A shorter movement may still be a press. */
const STILL = 20

/**
 * Returns the handlers of a view that calls `onSwipe` after a swipe to this side. Its content can still scroll
 * vertically.
 */
export function useSwipe(side: 'left' | 'right', onSwipe: () => void) {
  const { windowWidth } = useDimensions()
  const lead = useLatestCallback(onSwipe)
  return useMemo(() => {
    const towards = side === 'right' ? 1 : -1
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > Math.max(STILL, Math.abs(dy)),
      onPanResponderRelease(_event, { dx, vx }) {
        ignoreClick()
        if (vx * towards > 0 && dx * towards >= windowWidth / 4) lead()
      },
    })
    return panHandlers
  }, [side, windowWidth, lead])
}
