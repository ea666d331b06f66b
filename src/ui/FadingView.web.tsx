import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { FadingView as PhoneView } from './FadingView'
import { useLatestCallback } from './useLatestCallback'

/** Uses the browser's own animation, so that no script runs for each frame. */
export const FadingView: typeof PhoneView = ({ isFading, duration, onGone, ref, ...rest }) => {
  const box = useRef<View>(null)
  useImperativeHandle(ref, () => box.current!)
  const end = useLatestCallback(onGone)
  useEffect(() => {
    if (!isFading) return
    const fade = (box.current as unknown as HTMLElement).animate({ opacity: 0 }, { duration, fill: 'forwards' })
    fade.onfinish = end
    return () => fade.cancel()
  }, [isFading, duration, end])
  return <View {...rest} ref={box} pointerEvents={isFading ? 'none' : undefined} />
}
