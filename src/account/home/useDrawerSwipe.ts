import { DrawerActions } from '@react-navigation/native'
import { useMemo } from 'react'
import { PanResponder } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { useDimensions } from '@/ui/dimensions'

/** In points. */
const EDGE_WIDTH = 30
/** In points. A shorter movement may still be a press. */
const MIN_DISTANCE = 8

/**
 * Returns touch handlers for the view of a whole screen. They open the drawer when the customer swipes from the right
 * edge. The swipe must begin in the upper part of the screen. `activeShare` is the size of that part: 0.5 is the upper
 * half.
 */
export function useDrawerSwipe(activeShare = 0.5) {
  const { windowWidth, height } = useDimensions()
  return useMemo(() => {
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { moveX, moveY, dx, dy }) =>
        moveX - dx >= windowWidth - EDGE_WIDTH &&
        moveY - dy <= height * activeShare &&
        Math.hypot(dx, dy) > MIN_DISTANCE,
      onPanResponderGrant: () => navigationRef.dispatch(DrawerActions.openDrawer()),
    })
    return panHandlers
  }, [windowWidth, height, activeShare])
}
