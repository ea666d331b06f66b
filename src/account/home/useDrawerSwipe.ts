import { DrawerActions } from '@react-navigation/native'
import { useMemo } from 'react'
import { PanResponder } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { useDimensions } from '@/ui/dimensions'

const EDGE_WIDTH = 30
/** A shorter movement may still be a press. */
const STILL = 8

/**
 * Returns the handlers of a screen whose drawer opens with a swipe from the right edge. `share` is how much of the
 * screen's height reacts, from the top.
 */
export function useDrawerSwipe(share = 0.5) {
  const { windowWidth, height } = useDimensions()
  return useMemo(() => {
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { moveX, moveY, dx, dy }) =>
        moveX - dx >= windowWidth - EDGE_WIDTH && moveY - dy <= height * share && Math.hypot(dx, dy) > STILL,
      onPanResponderGrant: () => navigationRef.dispatch(DrawerActions.openDrawer()),
    })
    return panHandlers
  }, [windowWidth, height, share])
}
