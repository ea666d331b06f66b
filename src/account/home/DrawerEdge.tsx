import { DrawerActions } from '@react-navigation/native'
import { useState } from 'react'
import { PanResponder, View } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { makeStyle } from '@/ui/dimensions'

/** A finger that moves along the edge pulls the menu in. */
export function DrawerEdge() {
  const style = useStyle()
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: () => true,
      onPanResponderGrant: () => navigationRef.dispatch(DrawerActions.openDrawer()),
    }),
  )
  return <View {...panHandlers} style={style.edge} />
}

const useStyle = makeStyle(({ height }) => ({
  edge: { position: 'absolute', top: 0, right: 0, width: 30, height: height / 2, userSelect: 'none' },
}))
