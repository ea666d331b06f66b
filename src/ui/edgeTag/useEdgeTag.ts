import { useEffect, useMemo, useRef } from 'react'
import { Animated, PanResponder } from 'react-native'
import { ignoreClick } from '@/platform/clicks'
import { useNativeDriver } from '@/platform/nativeDriver'
import type { LottieHandle } from '../Lottie'
import { useIsSeen } from '../useIsSeen'
import { useLatest } from '../useLatest'

const OPEN_IN_MS = 250
const REST_IN_MS = 400
/** A finger that moves less may still mean a press. */
const STILL = 20

type EdgeTag = {
  edge: 'left' | 'right'
  /** Of the window. */
  width: number
  /** It comes from where it is pulled out, and uncovers the screen. */
  beginsOpen?: boolean
  onOpen: () => void
}

/** A tag at the edge of the screen: how far it is pulled out, from 0 at rest to the width, and the hand that moves it. */
export function useEdgeTag({ edge, width, beginsOpen = false, onOpen }: EdgeTag) {
  const picture = useRef<LottieHandle>(null)
  const isSeen = useIsSeen()
  const leave = useLatest(onOpen)

  const tag = useMemo(() => {
    const pull = new Animated.Value(beginsOpen ? width : 0)
    const inwards = edge === 'left' ? 1 : -1
    const move = (toValue: number, duration: number) => Animated.timing(pull, { toValue, duration, useNativeDriver })

    const rest = () => move(0, REST_IN_MS).start(({ finished }) => finished && picture.current?.play())
    let isOpening = false
    function open() {
      isOpening = true
      move(width, OPEN_IN_MS).start(({ finished }) => {
        isOpening = false
        if (finished) leave()
      })
    }
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > STILL || Math.abs(dy) > STILL,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        pull.stopAnimation()
        picture.current?.reset()
      },
      onPanResponderMove: (_event, { dx }) => {
        const distance = dx * inwards
        if (distance >= 0 && distance <= width) pull.setValue(distance)
      },
      onPanResponderRelease: (_event, { dx, vx }) => {
        ignoreClick()
        if (vx * inwards > 0 && dx * inwards >= width / 4) open()
        else rest()
      },
      onPanResponderTerminate: rest,
    })
    /** Whoever presses it while the splash fades is not kept. */
    const appear = () => isOpening || rest()
    return { pull, handlers: panHandlers, appear, open }
  }, [edge, width, beginsOpen, leave])

  useEffect(() => {
    if (isSeen) tag.appear()
  }, [isSeen, tag])

  return { ...tag, picture }
}
