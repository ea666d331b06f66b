import { memo, useId } from 'react'
import { Defs, LinearGradient, Path, Stop, Svg } from '@/assets/shapes'
import { Animated, useAnimatedProps, type SharedValue } from '@/platform/motion'
import { getArcPath, type Dial } from './arc'

type ArcDrawingProps = {
  dial: Dial
  value: SharedValue<number>
  strokeWidth: number
  trackColor: string
  gradient: { stop: string; color: string }[]
}

const AnimatedPath = Animated.createAnimatedComponent(Path)

/**
 * Draws the track of a dial, and on it the arc up to `value`. A new value moves the arc without rendering this again.
 */
export const ArcDrawing = memo(function ArcDrawing({
  dial,
  value,
  strokeWidth,
  trackColor,
  gradient,
}: ArcDrawingProps) {
  const id = useId()
  const valueArc = useAnimatedProps(() => ({ d: getArcPath(dial, value.value) }))
  const stroke = { strokeWidth, strokeLinecap: 'round', fill: 'none', vectorEffect: 'non-scaling-stroke' } as const
  return (
    <Svg width="100%" height="100%" aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0%" y1="100%" x2="100%" y2="0%">
          {gradient.map(({ stop, color }) => (
            <Stop key={stop} offset={stop} stopColor={color} />
          ))}
        </LinearGradient>
      </Defs>
      <Path d={getArcPath(dial, dial.max)} stroke={trackColor} {...stroke} />
      <AnimatedPath animatedProps={valueArc} stroke={`url(#${id})`} {...stroke} />
    </Svg>
  )
})
