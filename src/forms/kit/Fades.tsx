import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient'
import { useCallback, useEffect, useRef, useState } from 'react'
import { Animated, StyleSheet, type NativeScrollEvent } from 'react-native'
import { isCloseToBottom } from '@/core/helpers/measures'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'

type FadeConfig = Pick<LinearGradientProps, 'colors' | 'locations'>

const CLEAR = `${COLORS.white}00`
const TOP_FADE_CONFIG: FadeConfig = { colors: [COLORS.white, CLEAR, CLEAR], locations: [0, 0.2, 1] }
export const BOTTOM_FADE_CONFIG: FadeConfig = { colors: [CLEAR, CLEAR, COLORS.white], locations: [0, 0.8, 1] }

const FADE_IN_MS = 200

/** Covers its parent with a gradient through which touches go. */
function Fade({ show, config }: { show: boolean; config: FadeConfig }) {
  const opacity = useRef(new Animated.Value(show ? 0 : 1)).current
  useEffect(() => {
    Animated.timing(opacity, { toValue: Number(show), duration: FADE_IN_MS, useNativeDriver }).start()
  }, [opacity, show])
  return (
    <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, { opacity }]}>
      <LinearGradient {...config} style={StyleSheet.absoluteFill} />
    </Animated.View>
  )
}

/** Says that there is more above. */
export const TopFade = ({ show = false }: { show?: boolean }) => <Fade show={show} config={TOP_FADE_CONFIG} />

/** Says that there is more below. */
export const BottomFade = ({ show = false, config = BOTTOM_FADE_CONFIG }: { show?: boolean; config?: FadeConfig }) => (
  <Fade show={show} config={config} />
)

type Edges = { isAtTop: boolean; isAtEnd: boolean }

/** A text that is scrolled fades out where there is more of it. */
export const EdgeFades = ({ isAtTop, isAtEnd }: Edges) => (
  <>
    <TopFade show={isAtEnd && !isAtTop} />
    <BottomFade show={isAtTop && !isAtEnd} />
  </>
)

const NEAR_THE_TOP = 20

/** Which of its edges a text is at. One that needs no scrolling tells nothing: then call `reachEnd`. */
export function useEdges() {
  const [isAtTop, setAtTop] = useState(true)
  const [isAtEnd, setAtEnd] = useState(false)
  const follow = useCallback((event: NativeScrollEvent) => {
    setAtTop(event.contentOffset.y < NEAR_THE_TOP)
    setAtEnd(isCloseToBottom(event))
  }, [])
  const reachEnd = useCallback(() => setAtEnd(true), [])
  return { edges: { isAtTop, isAtEnd }, follow, reachEnd }
}
