import type { Ink } from './ink'
import { multiply, type Matrix, type Point } from './path'

/** How a value changes between the previous keyframe and this one. `pop` overshoots, `hold` jumps. */
export type Ease = 'steady' | 'ease' | 'in' | 'out' | 'pop' | 'hold'
export type Key<T> = { frame: number; value: T; ease: Ease }
export type Keys<T> = { track: Key<T>[] }
/** A constant value, or an animated one. */
export type Value<T> = T | Keys<T>

/** Returns whether a value has keyframes. */
export const isAnimated = <T>(value: Value<T>): value is Keys<T> =>
  typeof value === 'object' && value !== null && 'track' in value

/** Returns keyframes: `keys([0, 10], [30, 20, 'out'])` is 10 at frame 0, and slows down towards 20 at frame 30. */
export const keys = <T>(...list: [frame: number, value: T, ease?: Ease][]): Keys<T> => ({
  track: list.map(([frame, value, ease = 'ease']) => ({ frame, value, ease })),
})

/** Paths in one colour. They are filled, unless `width` makes them lines with round ends. */
export type Mark = {
  paths: Value<string>[]
  ink: Ink
  width?: number
  dash?: readonly [length: number, gap: number]
  /** The visible part of the line, from 0 (start) to 1 (end). Only animations use it. */
  trim?: { from?: Value<number>; to?: Value<number> }
}

export type Placement = {
  /** Where `pin` is moved to. Default: it stays where it is. */
  at?: Value<Point>
  /** The fixed point of the drawing for `scale` and `turn`. Default: 0, 0. */
  pin?: Point
  scale?: Value<number | Point>
  /** Degrees, clockwise. */
  turn?: Value<number>
  opacity?: Value<number>
  /**
   * Clip path: only what is inside it is visible. In an animation, it can't be inside an animated group or another
   * `window`.
   */
  window?: string
}
export type Group = Placement & { parts: Part[] }
export type Part = Mark | Group | Part[]

/** Returns filled paths. */
export const fill = (ink: Ink, ...paths: Value<string>[]): Mark => ({ ink, paths })
/** Returns lines along paths, with round ends and corners. */
export const line = (ink: Ink, width: number, ...paths: Value<string>[]): Mark => ({ ink, width, paths })
/**
 * Returns a line for an animation, of which only the part `trim` is visible. With keyframes, the line seems to draw
 * itself.
 */
export const trimmed = (trim: Mark['trim'], { ...mark }: Mark): Mark => ({ ...mark, trim })
/** Returns a dashed line. `length` is that of a dash. */
export const dashed = (length: number, gap: number, { ...mark }: Mark): Mark => ({ ...mark, dash: [length, gap] })
/** Groups drawings, and moves, scales, turns, fades or clips them. */
export const place = (placement: Placement, ...parts: Part[]): Group => ({ ...placement, parts })
/** Returns drawings with this opacity, from 0 to 1. */
export const faded = (opacity: Value<number>, ...parts: Part[]) => place({ opacity }, ...parts)

/** Returns path data for a rectangle. `radius` rounds its corners. */
export const rect = (x: number, y: number, width: number, height: number, radius = 0) => {
  const r = Math.min(radius, width / 2, height / 2)
  if (!r) return `M${x} ${y}h${width}v${height}h${-width}z`
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`
  const [w, h] = [width - 2 * r, height - 2 * r]
  return `M${x + r} ${y}h${w}${corner(r, r)}v${h}${corner(-r, r)}h${-w}${corner(-r, -r)}v${-h}${corner(r, -r)}z`
}
/** Returns path data for an ellipse with this centre. */
export const ellipse = (cx: number, cy: number, rx: number, ry: number) =>
  `M${cx} ${cy - ry}a${rx} ${ry} 0 0 1 0 ${2 * ry}a${rx} ${ry} 0 0 1 0 ${-2 * ry}z`
/** Returns path data for a circle with this centre. */
export const circle = (cx: number, cy: number, radius: number) => ellipse(cx, cy, radius, radius)

export const isMark = (part: Mark | Group): part is Mark => 'paths' in part

/** Returns the transform of a placement without keyframes. */
export function getMatrix({ at, pin = [0, 0], scale = 1, turn = 0 }: Placement): Matrix {
  const [x, y] = (at ?? pin) as Point
  const [sx, sy] = typeof scale === 'number' ? [scale, scale] : (scale as Point)
  const angle = ((turn as number) * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const turned: Matrix = [cos * sx, sin * sx, -sin * sy, cos * sy, x, y]
  return multiply(turned, [1, 0, 0, 1, -pin[0], -pin[1]])
}
