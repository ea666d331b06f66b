import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { Easing, Gesture, GestureDetector, scheduleOnRN, useSharedValue, withTiming } from '@/platform/motion'
import { makeStyle } from '../dimensions'
import { VideoDropDownButton } from './VideoDropDownButton'
import { PANEL_HEIGHT, VideoDropDownPanel, type PlayerActions } from './VideoDropDownPanel'

type VideoDropDownProps = PlayerActions & { isOpen: boolean; setIsOpen: (isOpen: boolean) => void }

const OPENING = 700
/**
 * In points. A pull begins after `begins` and stretches the panel to at most `most`. The panel stays open if it was
 * pulled further than `stays`.
 */
const PULL = { begins: 14, most: 70, stays: 8 }

/** The video player's controls. They replace a tab that the user presses or pulls down. */
export function VideoDropDown({ isOpen, setIsOpen, ...actions }: VideoDropDownProps) {
  const styles = useStyle()
  const height = useSharedValue(0)
  const opening = useSharedValue(0)
  const isPulling = useSharedValue(false)
  const isPulled = useRef(false)

  const drop = () => {
    'worklet'
    height.value = withTiming(PANEL_HEIGHT, { duration: OPENING, easing: Easing.bounce })
    opening.value = withTiming(1, { duration: OPENING, easing: Easing.elastic(2) })
  }
  useEffect(() => {
    if (isOpen && !isPulled.current) drop()
    if (!isOpen) height.value = opening.value = 0
    isPulled.current = false
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isOpen])

  const pullOpen = () => {
    isPulled.current = true
    setIsOpen(true)
  }
  const pull = Gesture.Pan()
    .activeOffsetY(PULL.begins)
    .onStart(() => {
      isPulling.value = !isOpen
      if (!isOpen) scheduleOnRN(pullOpen)
    })
    .onUpdate(({ translationY }) => {
      if (isPulling.value) height.value = Math.min(PULL.most, Math.max(0, translationY))
    })
    .onEnd(({ translationY }) => {
      if (!isPulling.value) return
      if (translationY > PULL.stays) drop()
      else scheduleOnRN(setIsOpen, false)
    })

  return (
    <GestureDetector gesture={pull}>
      <View style={styles.box} pointerEvents="box-none">
        {isOpen ? (
          <VideoDropDownPanel {...actions} setIsOpen={setIsOpen} height={height} opening={opening} />
        ) : (
          <VideoDropDownButton setIsOpen={setIsOpen} />
        )}
      </View>
    </GestureDetector>
  )
}

const useStyle = makeStyle(() => ({
  // Keeps clear of the player's round corner on the left.
  box: { alignItems: 'flex-end', marginTop: -1, marginRight: 40, marginLeft: 12 },
}))
