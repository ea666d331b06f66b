import type { Ink } from './ink'
import { multiply, type Matrix, type Point } from './path'

/** How a value reaches a key from the key before. */
export type Ease = 'steady' | 'ease' | 'in' | 'out' | 'pop' | 'hold'
export type Key<T> = { frame: number; value: T; ease: Ease }
export type Keys<T> = { track: Key<T>[] }
/** What stands still, or moves from key to key. */
export type Value<T> = T | Keys<T>

export const isAnimated = <T>(value: Value<T>): value is Keys<T> =>
  typeof value === 'object' && value !== null && 'track' in value

/** `keys([0, 10], [30, 20, 'out'])`: 10 at frame 0, slowing down towards 20 at frame 30. */
export const keys = <T>(...list: [frame: number, value: T, ease?: Ease][]): Keys<T> => ({
  track: list.map(([frame, value, ease = 'ease']) => ({ frame, value, ease })),
})

/** One stroke of the hand: paths that are filled with an ink, or drawn as a round-ended line of a width. */
export type Mark = {
  paths: Value<string>[]
  ink: Ink
  width?: number
  dash?: readonly [length: number, gap: number]
  /** The part of the line that shows, from 0 to 1. */
  trim?: { from?: Value<number>; to?: Value<number> }
}

export type Placement = {
  /** Where the pin lies. */
  at?: Value<Point>
  /** The point of the drawing that is held: it turns and grows around it. */
  pin?: Point
  scale?: Value<number | Point>
  /** Degrees, clockwise. */
  turn?: Value<number>
  opacity?: Value<number>
  /** Only what lies inside this path shows. The path stands still, whatever it holds, and so must all around it. */
  window?: string
}
export type Group = Placement & { parts: Part[] }
export type Part = Mark | Group | Part[]

export const fill = (ink: Ink, ...paths: Value<string>[]): Mark => ({ ink, paths })
export const line = (ink: Ink, width: number, ...paths: Value<string>[]): Mark => ({ ink, width, paths })
/** A line that draws itself. */
export const trimmed = (trim: Mark['trim'], { ...mark }: Mark): Mark => ({ ...mark, trim })
export const dashed = (length: number, gap: number, { ...mark }: Mark): Mark => ({ ...mark, dash: [length, gap] })
export const place = (placement: Placement, ...parts: Part[]): Group => ({ ...placement, parts })
export const faded = (opacity: Value<number>, ...parts: Part[]) => place({ opacity }, ...parts)

export const rect = (x: number, y: number, width: number, height: number, radius = 0) => {
  const r = Math.min(radius, width / 2, height / 2)
  if (!r) return `M${x} ${y}h${width}v${height}h${-width}z`
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`
  const [w, h] = [width - 2 * r, height - 2 * r]
  return `M${x + r} ${y}h${w}${corner(r, r)}v${h}${corner(-r, r)}h${-w}${corner(-r, -r)}v${-h}${corner(r, -r)}z`
}
export const ellipse = (cx: number, cy: number, rx: number, ry: number) =>
  `M${cx} ${cy - ry}a${rx} ${ry} 0 0 1 0 ${2 * ry}a${rx} ${ry} 0 0 1 0 ${-2 * ry}z`
export const circle = (cx: number, cy: number, radius: number) => ellipse(cx, cy, radius, radius)

export const isMark = (part: Mark | Group): part is Mark => 'paths' in part

/** Where a still placement puts its parts. */
export function getMatrix({ at, pin = [0, 0], scale = 1, turn = 0 }: Placement): Matrix {
  const [x, y] = (at ?? pin) as Point
  const [sx, sy] = typeof scale === 'number' ? [scale, scale] : (scale as Point)
  const angle = ((turn as number) * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const turned: Matrix = [cos * sx, sin * sx, -sin * sy, cos * sy, x, y]
  return multiply(turned, [1, 0, 0, 1, -pin[0], -pin[1]])
}
