import { useEffect, useState, type Ref } from 'react'
import { Animated, type View, type ViewProps } from 'react-native'
import { useNativeDriver } from '@/platform/nativeDriver'
import { useLatestCallback } from './useLatestCallback'

export type FadingViewProps = ViewProps & {
  /** When it turns true, the view fades out and lets touches through. */
  isFading: boolean
  duration: number
  onGone?: () => void
  ref?: Ref<View>
}

/** Covers what lies behind it until `isFading` turns true. */
export function FadingView({ isFading, duration, onGone, style, ...rest }: FadingViewProps) {
  const [opacity] = useState(() => new Animated.Value(1))
  const end = useLatestCallback(onGone)
  useEffect(() => {
    if (!isFading) return
    const fade = Animated.timing(opacity, { toValue: 0, duration, useNativeDriver })
    fade.start(({ finished }) => finished && end())
    return () => fade.stop()
  }, [isFading, opacity, duration, end])
  return <Animated.View {...rest} style={[style, { opacity }]} pointerEvents={isFading ? 'none' : undefined} />
}
