/**
 * An arc with a scale from `min` to `max`. It is open at the bottom: `opening` is the angle between the bottom and each
 * end. `centre` is both the x and the y of the centre.
 *
 * All angles are in radians. They start straight below the centre and grow counterclockwise. Values grow clockwise,
 * from the left end over the top to the right end.
 */
export type Dial = { radius: number; centre: number; opening: number; min: number; max: number }

/** Returns the point of the arc at an angle. The angle is in radians, counterclockwise from the bottom. */
export function getPointAtAngle({ radius, centre }: Dial, angle: number) {
  'worklet'
  return { x: centre + radius * Math.sin(angle), y: centre + radius * Math.cos(angle) }
}

/**
 * Returns the angle at which a point lies, seen from the dial's centre. The angle is in radians, counterclockwise from
 * the bottom. The point needn't lie on the arc.
 */
export function getAngleOfPoint({ centre }: Dial, x: number, y: number) {
  'worklet'
  if (x === centre) return y > centre ? 0 : Math.PI
  return (x > centre ? Math.PI / 2 : (3 * Math.PI) / 2) - Math.atan((y - centre) / (x - centre))
}

/** Returns the angle between the two ends of the arc. */
const scaleOf = ({ opening }: Dial) => {
  'worklet'
  return (Math.PI - opening) * 2
}

/** Returns the angle at which a value lies on the arc. The angle is in radians, counterclockwise from the bottom. */
export function getAngleOfValue(dial: Dial, value: number) {
  'worklet'
  return (scaleOf(dial) * (dial.max - value)) / (dial.max - dial.min) + dial.opening
}

/** Returns the SVG path of the part of the arc between `min` and this value. */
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
 * Returns the new value while a finger drags the dial: a whole number from `min` to `max`.
 *
 * - `step`: the change is rounded to a multiple of this number. 0 allows every whole number.
 * - `startValue`: the value at the start of the drag.
 * - `dx` and `dy`: how many points the finger has moved since the start.
 * - `currentValue`: the value that the dial shows now. It is returned again if the dial would jump by more than a
 *   quarter of its scale, as when the finger crosses the gap at the bottom.
 */
export function getDraggedValue(
  dial: Dial,
  step: number,
  startValue: number,
  dx: number,
  dy: number,
  currentValue: number,
) {
  'worklet'
  const { min, max } = dial
  const angle = getAngleOfValue(dial, startValue)
  const start = getPointAtAngle(dial, angle)
  const turned = (angle - getAngleOfPoint(dial, start.x + dx, start.y + dy)) / scaleOf(dial)
  const change = turned * (max - min)
  const reached = startValue + (step > 0 ? Math.round(change / step) * step : change)
  const value = Math.round(Math.min(max, Math.max(min, reached)))
  // A finger that crosses the gap at the bottom must not move the value from one end to the other.
  return Math.abs(value - currentValue) > (max - min) / 4 ? currentValue : value
}
