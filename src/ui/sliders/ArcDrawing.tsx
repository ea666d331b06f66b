import { memo, useId } from 'react'
import { Defs, LinearGradient, Path, Stop, Svg } from '@/assets/shapes'
import { Animated, useAnimatedProps, type SharedValue } from '@/platform/motion'
import { arcTo, type Dial } from './arc'

type ArcDrawingProps = {
  dial: Dial
  value: SharedValue<number>
  strokeWidth: number
  trackColor: string
  gradient: { stop: string; color: string }[]
}

const AnimatedPath = Animated.createAnimatedComponent(Path)

/** The scale, and on it the arc up to the value. A new value moves the arc without drawing this again. */
export const ArcDrawing = memo(function ArcDrawing({
  dial,
  value,
  strokeWidth,
  trackColor,
  gradient,
}: ArcDrawingProps) {
  const id = useId()
  const valueArc = useAnimatedProps(() => ({ d: arcTo(dial, value.value) }))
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
      <Path d={arcTo(dial, dial.max)} stroke={trackColor} {...stroke} />
      <AnimatedPath animatedProps={valueArc} stroke={`url(#${id})`} {...stroke} />
    </Svg>
  )
})
