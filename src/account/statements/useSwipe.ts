import { useMemo } from 'react'
import { PanResponder } from 'react-native'
import { ignoreClick } from '@/platform/clicks'
import { useDimensions } from '@/ui/dimensions'
import { useLatestCallback } from '@/ui/useLatestCallback'

/** A finger that moves less may still mean a press. */
const STILL = 20

/** The handlers of a view over which a finger swipes to another screen. What scrolls on it still scrolls. */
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
