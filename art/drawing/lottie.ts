/*
 * Converts a tree of drawings to Lottie's JSON structure. `toLottie` has `toLayers` split the tree
 * at its windows, and `items` walks what lies between them down to the single marks. On the way
 * down, the matrix and the opacity of static groups are multiplied and passed on, until a mark or
 * an animated group uses them up. Every value goes through `property`, which writes it as a
 * constant or as keyframes. The tree lists parts from back to front and Lottie from front to back,
 * so the order is turned round for parts and for layers.
 */
import { INKS, type Ink } from './ink'
import { transformPath, parsePath, round, IDENTITY, multiply, type Matrix, type Point } from './path'
import { isMark, isAnimated, getMatrix, type Ease, type Group, type Mark, type Part, type Value } from './scene'

/** An animation before it is converted. `frames` is its length, `rate` the frames per second. */
export type Animation = { width: number; height: number; frames: number; rate: number; parts: Part[] }

/** An element of a Lottie shape layer. Only features that lottie-web and the players on phones support are used. */
type Item = { ty: string; [key: string]: unknown }
type Property = { a: 0 | 1; k: unknown }

/**
 * The two control points of a timing curve, as x and y of the first, then of the second. The 1.5
 * in `pop` makes a value overshoot its goal before it settles.
 */
const EASES: Record<Exclude<Ease, 'hold'>, readonly [number, number, number, number]> = {
  steady: [0, 0, 1, 1],
  ease: [0.45, 0, 0.55, 1],
  in: [0.5, 0, 0.85, 0.7],
  out: [0.15, 0.6, 0.45, 1],
  pop: [0.3, 1.5, 0.6, 1],
}

function property<T>(value: Value<T>, write: (value: T) => unknown): Property {
  if (!isAnimated(value)) return { a: 0, k: write(value) }
  const { track } = value
  return {
    a: 1,
    k: track.map(({ frame, value: reached }, i) => {
      // In a track, the easing stands at the key where a movement arrives, but Lottie expects it
      // at the key where it departs. For keys([0, 0], [20, 1, 'out']) the curve of `out` is
      // therefore written at frame 0, and the last key gets none.
      const next = track[i + 1]
      const written = write(reached)
      // Lottie wants the value of a keyframe as a list. Points are one already, while numbers and
      // path objects are wrapped: 100 becomes [100].
      const key = {
        t: round(frame, 1),
        s: typeof written === 'number' || !Array.isArray(written) ? [written] : written,
      }
      if (!next) return key
      // Keeps this value until the next key and then jumps.
      if (next.ease === 'hold') return { ...key, h: 1 }
      const [ox, oy, ix, iy] = EASES[next.ease]
      return { ...key, o: { x: ox, y: oy }, i: { x: ix, y: iy } }
    }),
  }
}

const number = (value: number) => round(value, 2)
const percent = (value: number) => round(value * 100, 1)
const point = (value: Point) => value.map(number)

function color(ink: Ink): Property {
  // Reads two digits for each channel, so it needs the long form from `INKS`, not the short one
  // that `toHex` may return. "#ff0000" becomes 1, 0, 0, and the alpha of 1 is added below.
  const parts = [1, 3, 5].map(at => round(parseInt(INKS[ink].slice(at, at + 2), 16) / 255, 3))
  return { a: 0, k: [...parts, 1] }
}

/**
 * Converts path data to Lottie's format, with one entry for each contour. Control points are relative to their point.
 */
function shapes(data: string, matrix: Matrix) {
  return transformPath(parsePath(data), matrix).map(({ start, curves, isClosed }) => {
    const last = curves.at(-1)!
    // True if the last curve already returns to the start. Lottie closes a contour by itself, so
    // the repeated point has to go: a square drawn back to its start has five points here and
    // keeps four.
    const ends = isClosed && Math.hypot(last.end[0] - start[0], last.end[1] - start[1]) < 0.01
    const points = [start, ...curves.map(curve => curve.end)]
    const away = (from: Point, to?: Point) => (to ? [number(to[0] - from[0]), number(to[1] - from[1])] : [0, 0])
    const out = points.map((from, i) => away(from, curves[i]?.out))
    // Curve i leads from point i to point i + 1, so a point takes its incoming handle from the
    // curve before it. The first point has none and gets [0, 0].
    const into = points.map((from, i) => away(from, curves[i - 1]?.in))
    if (ends) {
      // The handle that arrives at the repeated last point moves to the first point, or the
      // closing curve would lose its bend.
      into[0] = into.pop()!
      points.pop()
      out.pop()
    }
    return { c: isClosed, v: points.map(point), i: into, o: out }
  })
}

function paths(value: Value<string>, matrix: Matrix): Item[] {
  if (!isAnimated(value)) return shapes(value, matrix).map(k => ({ ty: 'sh', ks: { a: 0, k } }))
  // The first key decides the number of contours. Every other key needs as many, in the same
  // order, because each contour changes shape as an item of its own.
  const count = shapes(value.track[0]!.value, matrix).length
  return Array.from({ length: count }, (_, i) => ({ ty: 'sh', ks: property(value, data => shapes(data, matrix)[i]!) }))
}

/**
 * Without `at`, the position equals the pin, so a group turns or grows about its pin without being
 * shifted.
 */
const transform = ({ at, pin = [0, 0], scale, turn, opacity }: Group, ty?: 'tr') => ({
  ...(ty && { ty }),
  ...((pin[0] || pin[1]) && { a: property(pin, point) }),
  p: property(at ?? pin, point),
  ...(scale !== undefined && {
    s: property(scale, value => (typeof value === 'number' ? [value, value] : value).map(percent)),
  }),
  ...(turn !== undefined && { r: property(turn, number) }),
  o: property(opacity ?? 1, percent),
})

const isStatic = ({ at, scale, turn, opacity }: Group) => ![at, scale, turn, opacity].some(isAnimated)

/**
 * Converts drawings to Lottie elements. Static transforms are applied to the paths, so only animated groups need their
 * own transform.
 */
function items(part: Part, matrix: Matrix, opacity: number): Item[] {
  if (Array.isArray(part)) return toItems(part, matrix, opacity)
  if (isMark(part)) return [strokeOrFill(part, matrix, opacity)]
  // Reached when one window lies within another, since `toLayers` takes out the outer one and
  // leaves its content to this function.
  if (part.window) throw new Error('A window can only lie in what stands still')
  if (isStatic(part))
    return toItems(part.parts, multiply(matrix, getMatrix(part)), opacity * ((part.opacity as number) ?? 1))
  const group = { ty: 'gr', it: [...toItems(part.parts, IDENTITY, opacity), transform(part, 'tr')] }
  // The content of an animated group was converted without the outer matrix, which is therefore
  // added as a group around it. The comparison is by identity, so an equal but newly multiplied
  // matrix still gets its group.
  return matrix === IDENTITY ? [group] : [{ ty: 'gr', it: [group, { ty: 'tr', ...toTransform(matrix) }] }]
}
/** Lottie draws the first element on top. */
const toItems = (parts: Part[], matrix: Matrix, opacity: number) =>
  [...parts].reverse().flatMap(part => items(part, matrix, opacity))

/**
 * Splits a matrix into position, scale and turn. There is no field for a skew, so the matrix
 * should not contain one. [0, 2, -2, 0, 0, 0] gives a width of 2, a height of 4 / 2 = 2 and a turn
 * of 90 degrees.
 */
function toTransform([a, b, c, d, e, f]: Matrix) {
  const width = Math.hypot(a, b)
  return {
    p: property([e, f] as Point, point),
    s: property([width, (a * d - b * c) / width] as Point, value => value.map(percent)),
    r: property((Math.atan2(b, a) * 180) / Math.PI, number),
    o: property(1, percent),
  }
}

function strokeOrFill({ paths: all, ink, width, dash, trim }: Mark, matrix: Matrix, opacity: number): Item {
  // The points are already transformed, so line widths and dashes must be scaled to match. The
  // root of the determinant is the mean of both directions: scales of 4 and 1 give 2.
  const scale = Math.sqrt(Math.abs(matrix[0] * matrix[3] - matrix[1] * matrix[2]))
  const o = property(opacity, percent)
  const paint =
    width === undefined
      ? { ty: 'fl', c: color(ink), o, r: 1 }
      : {
          ty: 'st',
          c: color(ink),
          o,
          w: property(width * scale, number),
          lc: 2,
          lj: 2,
          ...(dash && { d: dash.map((n, i) => ({ n: 'dg'[i], v: property(n * scale, number) })) }),
        }
  // The order matters: trimming and paint apply to the paths that stand before them in the group,
  // and the transform closes it.
  return {
    ty: 'gr',
    it: [
      ...all.flatMap(path => paths(path, matrix)),
      ...(trim
        ? [
            {
              ty: 'tm',
              s: property(trim.from ?? 0, percent),
              e: property(trim.to ?? 1, percent),
              o: property(0, number),
              m: 1,
            },
          ]
        : []),
      paint,
      { ty: 'tr', o: property(1, percent) },
    ],
  }
}

/** Some players need a layer's complete transform. */
const LAYER_TRANSFORM = {
  o: property(1, percent),
  r: property(0, number),
  p: property([0, 0] as Point, point),
  a: property([0, 0] as Point, point),
  s: property([1, 1] as Point, value => value.map(percent)),
}

type Layer = { window?: object[]; shapes: Item[] }

const hasWindow = (part: Part): boolean =>
  Array.isArray(part) ? part.some(hasWindow) : !isMark(part) && (!!part.window || part.parts.some(hasWindow))

/** Splits drawings into layers. A clip path needs its own layer. Everything between two clip paths shares one. */
function toLayers(part: Part, matrix: Matrix, opacity: number): Layer[] {
  if (!hasWindow(part)) return [{ shapes: items(part, matrix, opacity) }]
  if (Array.isArray(part)) return part.flatMap(one => toLayers(one, matrix, opacity))
  const { window, ...rest } = part as Group
  // The window's path is fixed in the layer, so if this group itself is animated, only its content
  // moves behind the window.
  if (window) return [{ window: shapes(window, matrix), shapes: items(rest, matrix, opacity) }]
  if (!isStatic(rest)) throw new Error('A window can only lie in what stands still')
  return toLayers(rest.parts, multiply(matrix, getMatrix(rest)), opacity * ((rest.opacity as number) ?? 1))
}

/** Converts an animation to an object in Lottie's format, which is saved as JSON. */
export function toLottie({ width, height, frames, rate, parts }: Animation) {
  const layers = toLayers(parts, IDENTITY, 1).reduce<Layer[]>((joined, layer) => {
    // The layers arrive from back to front, so the first entry is the topmost so far. Neighbours
    // without a window are merged, with the newer shapes in front. A cloud, a window and a button
    // stay three layers, in the order button, window, cloud.
    const below = joined[0]
    if (below && !below.window && !layer.window) below.shapes.unshift(...layer.shapes)
    else joined.unshift(layer)
    return joined
  }, [])
  // Each contour of the window becomes a mask that adds its area, so an inner contour does not cut
  // a hole.
  const masks = (window: object[]) => ({
    hasMask: true,
    masksProperties: window.map(k => ({
      inv: false,
      mode: 'a',
      pt: { a: 0, k },
      o: property(1, percent),
      x: property(0, number),
    })),
  })
  return {
    v: '5.7.0',
    fr: rate,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    ddd: 0,
    assets: [],
    layers: layers.map(({ window, shapes }, i) => ({
      ty: 4,
      ind: i + 1,
      ip: 0,
      op: frames,
      st: 0,
      ks: LAYER_TRANSFORM,
      ...(window && masks(window)),
      shapes,
    })),
  }
}
