import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { LoopingView as PhoneView, LoopingViewProps } from './LoopingView'
import { useIsScreenVisible } from './useIsScreenVisible'
import { useReducedMotion } from './useReducedMotion'

const toStyle = (property: LoopingViewProps['property'], value: number) =>
  property === 'opacity'
    ? { opacity: value }
    : { transform: property === 'scale' ? `scale(${value})` : `${property}(${value}px)` }

/** Uses the browser's own animation, so that no script runs for each frame. */
export const LoopingView: typeof PhoneView = ({ property, from, to, duration, returns = false, style, ...rest }) => {
  const box = useRef<View>(null)
  const isMoving = [useIsScreenVisible(), !useReducedMotion()].every(Boolean)

  useEffect(() => {
    if (!isMoving) return
    const motion = (box.current as unknown as HTMLElement).animate([toStyle(property, from), toStyle(property, to)], {
      duration,
      iterations: Infinity,
      direction: returns ? 'alternate' : 'normal',
      easing: 'ease-in-out',
    })
    return () => motion.cancel()
  }, [isMoving, property, from, to, duration, returns])

  return <View {...rest} ref={box} style={[style, toStyle(property, from) as object]} />
}
