/**
 * A dial that is open at the bottom. `opening` is the angle between the bottom and each end. Angles start straight
 * below the centre and grow counterclockwise. Values grow clockwise, from the left end over the top to the right end.
 */
export type Dial = { radius: number; centre: number; opening: number; min: number; max: number }

export function getPointAtAngle({ radius, centre }: Dial, angle: number) {
  'worklet'
  return { x: centre + radius * Math.sin(angle), y: centre + radius * Math.cos(angle) }
}

/** Returns the angle of a point that needn't lie on the arc. */
export function getAngleOfPoint({ centre }: Dial, x: number, y: number) {
  'worklet'
  if (x === centre) return y > centre ? 0 : Math.PI
  return (x > centre ? Math.PI / 2 : (3 * Math.PI) / 2) - Math.atan((y - centre) / (x - centre))
}

const scaleOf = ({ opening }: Dial) => {
  'worklet'
  return (Math.PI - opening) * 2
}

/** Returns the angle at which a value lies on the dial. */
export function getAngleOfValue(dial: Dial, value: number) {
  'worklet'
  return (scaleOf(dial) * (dial.max - value)) / (dial.max - dial.min) + dial.opening
}

/** Returns the SVG path of the arc from the dial's start to a value. */
export function getArcPath(dial: Dial, value: number) {
  'worklet'
  const from = 2 * Math.PI - dial.opening
  const to = getAngleOfValue(dial, value)
  const start = getPointAtAngle(dial, from)
  const end = getPointAtAngle(dial, to)
  const isLarge = from - to >= Math.PI ? 1 : 0
  return `M${start.x},${start.y} A${dial.radius},${dial.radius},0,${isLarge},1,${end.x},${end.y}`
}

/**
 * Returns the value that a drag has reached, as a whole number and in whole steps. The drag began at the value `from`
 * and has moved by `dx` and `dy`. `current` is the value before this movement.
 */
export function getDraggedValue(dial: Dial, step: number, from: number, dx: number, dy: number, current: number) {
  'worklet'
  const { min, max } = dial
  const angle = getAngleOfValue(dial, from)
  const start = getPointAtAngle(dial, angle)
  const turned = (angle - getAngleOfPoint(dial, start.x + dx, start.y + dy)) / scaleOf(dial)
  const change = turned * (max - min)
  const reached = from + (step > 0 ? Math.round(change / step) * step : change)
  const value = Math.round(Math.min(max, Math.max(min, reached)))
  // A finger that crosses the gap at the bottom must not move the value from one end to the other.
  return Math.abs(value - current) > (max - min) / 4 ? current : value
}
