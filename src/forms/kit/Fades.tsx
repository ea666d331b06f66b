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

/** Covers its parent with a white gradient that lets touches through. */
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

/** Fades out the top of its parent, to show that the text goes on above. */
export const TopFade = ({ show = false }: { show?: boolean }) => <Fade show={show} config={TOP_FADE_CONFIG} />

/** Fades out the bottom of its parent, to show that the text goes on below. */
export const BottomFade = ({ show = false, config = BOTTOM_FADE_CONFIG }: { show?: boolean; config?: FadeConfig }) => (
  <Fade show={show} config={config} />
)

type Edges = { isAtTop: boolean; isAtEnd: boolean }

/**
 * Fades out the bottom of a text that is scrolled to its start, and the top of one that is scrolled to its end. A text
 * that is too short to scroll gets neither.
 */
export const EdgeFades = ({ isAtTop, isAtEnd }: Edges) => (
  <>
    <TopFade show={isAtEnd && !isAtTop} />
    <BottomFade show={isAtTop && !isAtEnd} />
  </>
)

/** In points. */
const NEAR_THE_TOP = 20

/**
 * Returns in `edges` whether a text is scrolled to its top or to its end. Call `follow` with the `nativeEvent` of each
 * scroll event. Call `reachEnd` for a text that is too short to scroll, because it sends no such events.
 */
export function useScrollEdges() {
  const [isAtTop, setAtTop] = useState(true)
  const [isAtEnd, setAtEnd] = useState(false)
  const follow = useCallback((event: NativeScrollEvent) => {
    setAtTop(event.contentOffset.y < NEAR_THE_TOP)
    setAtEnd(isCloseToBottom(event))
  }, [])
  const reachEnd = useCallback(() => setAtEnd(true), [])
  return { edges: { isAtTop, isAtEnd }, follow, reachEnd }
}
