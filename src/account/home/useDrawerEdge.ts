import { DrawerActions } from '@react-navigation/native'
import { useMemo } from 'react'
import { PanResponder } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { useDimensions } from '@/ui/dimensions'

const EDGE_WIDTH = 30
/** A finger that moves less may still mean a press on what lies there. */
const STILL = 8

/** The handlers of a screen at whose right edge a moving finger pulls the menu in, as far down as this share of it. */
export function useDrawerEdge(share = 0.5) {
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
