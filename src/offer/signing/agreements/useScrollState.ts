import { useCallback, useEffect, useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useScrollEdges } from '@/forms/kit/Fades'
import { restartTimer } from '@/shared/flow/sessionTimer'

const REST_MS = 250

/**
 * Tracks how the user scrolls a text. Scrolling also restarts the session timer.
 *
 * - `isScrolling`: whether the text is being scrolled.
 * - `edges`: whether the text is at its top, and whether it is at its end.
 * - `onScroll`: set it on the scroll view.
 * - `reachEnd`: call it if the text is too short to scroll, because such a text sends no events.
 */
export function useScrollState() {
  const [isScrolling, setScrolling] = useState(false)
  const { edges, follow, reachEnd } = useScrollEdges()
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  const last = useRef<{ y: number; height: number }>(undefined)
  useEffect(() => () => clearTimeout(rest.current), [])
  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      follow(nativeEvent)
      const { y } = nativeEvent.contentOffset
      const { height } = nativeEvent.layoutMeasurement
      const before = last.current
      last.current = { y, height }
      // A text at its end also moves when its height changes. And browsers report the last position twice.
      if (before && (before.height !== height || before.y === y)) return
      setScrolling(true)
      clearTimeout(rest.current)
      rest.current = setTimeout(() => {
        setScrolling(false)
        // Reading a long agreement counts as activity, although no other screen opens.
        restartTimer()
      }, REST_MS)
    },
    [follow],
  )
  return { isScrolling, edges, reachEnd, onScroll }
}
