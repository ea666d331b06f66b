import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Animated } from 'react-native'
import { startInteraction } from '@/platform/interactions'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '../colors'
import { makeStyle } from '../dimensions'
import { Portal } from '../portal'
import { useLatestCallback } from '../useLatestCallback'

export type FullScreenTransitionHandle = { start(): void; reset(): void }

type FullScreenTransitionProps = {
  /** Where the circle starts, in the window's coordinates. */
  position: { x: number; y: number }
  /** Called when the circle covers the screen. */
  onFinish?: () => void
  /** Called instead of `onFinish`. */
  onStop?: () => void
  ref?: Ref<FullScreenTransitionHandle>
}

const FULL_SIZE = 50
const GROWTH_IN_MS = 500
/** How long the circle still covers the screen after that, while the next screen opens. */
const STAY_IN_MS = 300

/**
 * Covers the screen with a red circle that grows and turns white. It stays for a moment, while the next screen opens.
 * Call `start` on the ref to begin.
 */
export function FullScreenTransition({ position, onFinish, onStop, ref }: FullScreenTransitionProps) {
  const style = useStyle()
  const [scale] = useState(() => new Animated.Value(0))
  const [isShown, setShown] = useState(false)
  const goOn = useLatestCallback(onStop ?? onFinish)
  const clearing = useRef<ReturnType<typeof setTimeout>>(undefined)

  const reset = useCallback(() => {
    clearTimeout(clearing.current)
    clearing.current = setTimeout(() => setShown(false), STAY_IN_MS)
  }, [])

  const start = useCallback(() => {
    clearTimeout(clearing.current)
    setShown(true)
    scale.setValue(0)
    const end = startInteraction()
    Animated.timing(scale, { toValue: FULL_SIZE, duration: GROWTH_IN_MS, useNativeDriver }).start(({ finished }) => {
      end()
      if (!finished) return
      goOn()
      reset()
    })
  }, [scale, goOn, reset])

  useImperativeHandle(ref, () => ({ start, reset }), [start, reset])
  useFocusEffect(useCallback(() => reset, [reset]))

  if (!isShown) return null
  const backgroundColor = scale.interpolate({
    inputRange: [0, 20, FULL_SIZE],
    outputRange: [COLORS.primary, COLORS.primary_300, COLORS.white],
  })
  return (
    <Portal>
      <Animated.View
        style={[style.circle, { left: position.x, top: position.y, backgroundColor, transform: [{ scale }] }]}
      />
    </Portal>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  circle: {
    position: 'absolute',
    width: responsiveSize(48),
    height: responsiveSize(48),
    borderRadius: responsiveSize(48) / 2,
  },
}))
