import { useCallback, useEffect, useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useEdges } from '@/forms/kit/Fades'
import { restartTimer } from '@/shared/flow/sessionTimer'

const REST_MS = 250

/** How far the text is scrolled, and whether it moves. */
export function useMotion() {
  const [isMoving, setMoving] = useState(false)
  const { edges, follow, reachEnd } = useEdges()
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
      // With more room or less, a text at its end moves by itself. A browser tells once more where it came to rest.
      if (before && (before.height !== height || before.y === y)) return
      setMoving(true)
      clearTimeout(rest.current)
      rest.current = setTimeout(() => {
        setMoving(false)
        // Reading a long agreement is no idleness, though it opens no other screen.
        restartTimer()
      }, REST_MS)
    },
    [follow],
  )
  return { isMoving, edges, reachEnd, onScroll }
}
