import { useEffect, useMemo, useRef } from 'react'
import { Animated, PanResponder } from 'react-native'
import { ignoreClickAfterDrag } from '@/platform/mouseAndKeyboard'
import { useNativeDriver } from '@/platform/nativeDriver'
import type { LottieHandle } from '../Lottie'
import { useIsScreenVisible } from '../useIsScreenVisible'
import { useLatestCallback } from '../useLatestCallback'

const OPEN_IN_MS = 250
const REST_IN_MS = 400
/** A movement of fewer points still counts as a press. */
const STILL = 20

type EdgeTag = {
  edge: 'left' | 'right'
  /** The window's width. */
  width: number
  /** Starts pulled out, and slides back to the edge when the screen becomes visible. */
  beginsOpen?: boolean
  /** Called when the tag is pulled out completely, after a press or a swipe. */
  onOpen: () => void
}

/**
 * Moves a tag that sticks out from the edge of the screen. A press or a swipe pulls the tag out by `width`, the
 * window's width, and then calls `onOpen`. `onOpen` must open another screen. The tag slides to the edge each time this
 * screen becomes visible. With `beginsOpen`, the tag starts pulled out.
 *
 * Returns:
 * - `pull`: how many points the tag is pulled out, as an animated value.
 * - `handlers`: props for the view that takes the touches.
 * - `open`: call it when the tag is pressed.
 * - `picture`: the ref for the tag's Lottie animation. It plays each time the tag has come to rest at the edge.
 */
export function useEdgeTag({ edge, width, beginsOpen = false, onOpen }: EdgeTag) {
  const picture = useRef<LottieHandle>(null)
  const isSeen = useIsScreenVisible()
  const leave = useLatestCallback(onOpen)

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
        ignoreClickAfterDrag()
        if (vx * inwards > 0 && dx * inwards >= width / 4) open()
        else rest()
      },
      onPanResponderTerminate: rest,
    })
    /** Slides the tag to the edge. Does nothing if the user has pressed it already, while the splash was fading. */
    const appear = () => isOpening || rest()
    return { pull, handlers: panHandlers, appear, open }
  }, [edge, width, beginsOpen, leave])

  useEffect(() => {
    if (isSeen) tag.appear()
  }, [isSeen, tag])

  return { ...tag, picture }
}
