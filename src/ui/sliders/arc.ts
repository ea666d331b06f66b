/**
 * A dial open at its bottom. Angles start straight below the centre and grow to the right, over the top and down on the
 * left. The scale runs from its left end over the top to its right end, `opening` away from the bottom on either side.
 */
export type Dial = { radius: number; centre: number; opening: number; min: number; max: number }

export function pointAt({ radius, centre }: Dial, angle: number) {
  'worklet'
  return { x: centre + radius * Math.sin(angle), y: centre + radius * Math.cos(angle) }
}

export function angleOfPoint({ centre }: Dial, x: number, y: number) {
  'worklet'
  if (x === centre) return y > centre ? 0 : Math.PI
  return (x > centre ? Math.PI / 2 : (3 * Math.PI) / 2) - Math.atan((y - centre) / (x - centre))
}

const scaleOf = ({ opening }: Dial) => {
  'worklet'
  return (Math.PI - opening) * 2
}

export function angleOfValue(dial: Dial, value: number) {
  'worklet'
  return (scaleOf(dial) * (dial.max - value)) / (dial.max - dial.min) + dial.opening
}

/** The path along the scale from its beginning to a value. */
export function arcTo(dial: Dial, value: number) {
  'worklet'
  const from = 2 * Math.PI - dial.opening
  const to = angleOfValue(dial, value)
  const start = pointAt(dial, from)
  const end = pointAt(dial, to)
  const isLarge = from - to >= Math.PI ? 1 : 0
  return `M${start.x},${start.y} A${dial.radius},${dial.radius},0,${isLarge},1,${end.x},${end.y}`
}

/** Where a drag that began at a value has come to, in whole numbers and whole steps. */
export function dragged(dial: Dial, step: number, from: number, dx: number, dy: number, current: number) {
  'worklet'
  const { min, max } = dial
  const angle = angleOfValue(dial, from)
  const start = pointAt(dial, angle)
  const turned = (angle - angleOfPoint(dial, start.x + dx, start.y + dy)) / scaleOf(dial)
  const change = turned * (max - min)
  const reached = from + (step > 0 ? Math.round(change / step) * step : change)
  const value = Math.round(Math.min(max, Math.max(min, reached)))
  // A finger that crosses the gap at the bottom must not throw the value from one end to the other.
  return Math.abs(value - current) > (max - min) / 4 ? current : value
}
