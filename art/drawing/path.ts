/** Parses SVG path data into curves, transforms them and writes them as path data again. */

export type Point = readonly [x: number, y: number]
/** A cubic curve from the end of the previous one to `end`. `out` and `in` are its control points. */
type Curve = { out: Point; in: Point; end: Point; isStraight: boolean }
/**
 * A curve doesn't store where it begins: the first begins at `start`, each other one at the `end`
 * of the one before, so their order matters. The side that `z` adds is recorded only by
 * `isClosed`.
 */
export type Contour = { start: Point; curves: Curve[]; isClosed: boolean }

/** An affine transform: x' = ax + cy + e, y' = bx + dy + f. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number]
export const IDENTITY: Matrix = [1, 0, 0, 1, 0, 0]

/** Multiplies two matrices. The transform of the second parameter is applied first. */
export const multiply = ([a, b, c, d, e, f]: Matrix, [A, B, C, D, E, F]: Matrix): Matrix => [
  a * A + c * B,
  b * A + d * B,
  a * C + c * D,
  b * C + d * D,
  a * E + c * F + e,
  b * E + d * F + f,
]
const transformPoint = ([a, b, c, d, e, f]: Matrix, [x, y]: Point): Point => [a * x + c * y + e, b * x + d * y + f]
/** Returns by how much a transform enlarges lengths, on average. */
export const getScale = ([a, b, c, d]: Matrix) => Math.sqrt(Math.abs(a * d - b * c))

/**
 * A sign or a second dot ends the number before it, as path data may leave out separators:
 * `1.5.5-2` gives 1.5, .5 and -2.
 */
const NUMBERS = /[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?/gi
/**
 * How many numbers one round of a command takes. `parsePath` cuts longer lists into rounds of this
 * size, so `l1 2 3 4` draws two lines.
 */
const SIZES: Record<string, number> = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0 }

/** The two flags of an arc needn't be separated from the next number, so they are read one by one. */
function readNumbers(command: string, text: string) {
  if (command.toLowerCase() !== 'a') return (text.match(NUMBERS) ?? []).map(Number)
  const numbers: number[] = []
  for (let rest = text; ;) {
    rest = rest.replace(/^[\s,]+/, '')
    if (!rest) return numbers
    // Places 3 and 4 of each seven are flags and take one character only. `7 7 0 0114 0` is read
    // as 7, 7, 0, 0, 1, 14, 0; the pattern for numbers would take `0114` as one.
    const isFlag = numbers.length % 7 === 3 || numbers.length % 7 === 4
    const [number] = isFlag ? [rest[0]!] : (rest.match(NUMBERS) as RegExpMatchArray)
    numbers.push(Number(number))
    rest = rest.slice(number!.length)
  }
}

/** Parses SVG path data. All commands are converted to cubic curves with absolute coordinates. */
export function parsePath(data: string): Contour[] {
  const contours: Contour[] = []
  let contour: Contour | undefined
  let pen: Point = [0, 0]
  let mirror: { of: 'c' | 'q'; point: Point } | undefined

  const draw = (out: Point, into: Point, end: Point, isStraight = false) => {
    // A contour begins with its first curve, not with the move before it, so a move that nothing
    // follows leaves no contour. `start` must be taken before `pen` moves on.
    if (!contour) contours.push((contour = { start: pen, curves: [], isClosed: false }))
    contour.curves.push({ out, in: into, end, isStraight })
    pen = end
  }

  for (const [, command, text] of data.matchAll(/([a-z])([^a-df-z]*)/gi)) {
    const kind = command!.toLowerCase()
    const size = SIZES[kind]
    if (size === undefined) throw new Error(`Unknown command "${command}" in path "${data}"`)
    const numbers = readNumbers(command!, text!)
    if (size ? !numbers.length || numbers.length % size : numbers.length) throw new Error(`Wrong numbers in "${data}"`)

    for (let at = 0; at === 0 || at < numbers.length; at += size || 1) {
      const n = numbers.slice(at, at + size)
      // Fixed before anything is drawn, so `point` still gives the right place after `draw` has
      // moved `pen`.
      const origin: Point = command === kind ? pen : [0, 0]
      const point = (i: number): Point => [n[i]! + origin[0], n[i + 1]! + origin[1]]
      const reflected = (of: 'c' | 'q'): Point =>
        mirror?.of === of ? [2 * pen[0] - mirror.point[0], 2 * pen[1] - mirror.point[1]] : pen
      const quadratic = (control: Point, end: Point) => {
        // A cubic curve equals a quadratic one if its control points lie two thirds of the way
        // from each end to the single control point. From 0,0 to 6,0 with control 3,6 they are 2,4
        // and 4,4.
        const towards = (from: Point): Point => [
          from[0] + ((control[0] - from[0]) * 2) / 3,
          from[1] + ((control[1] - from[1]) * 2) / 3,
        ]
        draw(towards(pen), towards(end), end)
        mirror = { of: 'q', point: control }
      }

      if (kind === 'c') {
        draw(point(0), point(2), point(4))
        mirror = { of: 'c', point: point(2) }
      } else if (kind === 's') {
        draw(reflected('c'), point(0), point(2))
        mirror = { of: 'c', point: point(0) }
      } else if (kind === 'q') quadratic(point(0), point(2))
      else if (kind === 't') quadratic(reflected('q'), point(0))
      else {
        mirror = undefined
        if (kind === 'z') {
          if (contour) {
            contour.isClosed = true
            pen = contour.start
          }
          // The next command that draws opens a new contour. Without a move in between, it begins
          // at the start of the one just closed.
          contour = undefined
        } else if (kind === 'm' && at === 0) {
          // Only the first pair moves. Further pairs of an `m` reach the last branch and become
          // lines: `m1 1 2 0` moves to 1,1 and draws to 3,1.
          contour = undefined
          pen = point(0)
        } else if (kind === 'a') {
          for (const curve of toCurves(pen, n, point(5))) draw(...curve)
        } else {
          const end: Point =
            kind === 'h' ? [n[0]! + origin[0], pen[1]] : kind === 'v' ? [pen[0], n[0]! + origin[1]] : point(0)
          draw(pen, end, end, true)
        }
      }
    }
  }
  return contours
}

/** Converts an elliptical arc to cubic curves of at most a quarter turn. */
function toCurves(
  [x1, y1]: Point,
  [rx0, ry0, turn, isLarge, isClockwise]: number[],
  end: Point,
): [Point, Point, Point][] {
  const [x2, y2] = end
  if (!rx0 || !ry0) return [[[x1, y1], end, end]]
  const angle = (turn! * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  // Half the way from end to start, in axes turned with the ellipse. The middle between both
  // points is the origin until `place` adds it back.
  const x = (cos * (x1 - x2)) / 2 + (sin * (y1 - y2)) / 2
  const y = (-sin * (x1 - x2)) / 2 + (cos * (y1 - y2)) / 2
  // Radii too short to span both points are enlarged together until they just do: radius 3 over a
  // distance of 10 becomes 5.
  const grow = Math.max(1, Math.sqrt((x / rx0) ** 2 + (y / ry0) ** 2))
  const [rx, ry] = [Math.abs(rx0) * grow, Math.abs(ry0) * grow]
  const far = Math.sqrt(
    Math.max(0, (rx * rx * ry * ry - rx * rx * y * y - ry * ry * x * x) / (rx * rx * y * y + ry * ry * x * x)),
  )
  const side = isLarge === isClockwise ? -far : far
  const [cx, cy] = [(side * rx * y) / ry, (-side * ry * x) / rx]
  const from = Math.atan2((y - cy) / ry, (x - cx) / rx)
  let sweep = Math.atan2((-y - cy) / ry, (-x - cx) / rx) - from
  // The raw difference of angles may go round the wrong way, so a full turn is added or taken off
  // to match the flag. A positive sweep is clockwise, as y points down.
  if (isClockwise && sweep < 0) sweep += 2 * Math.PI
  if (!isClockwise && sweep > 0) sweep -= 2 * Math.PI

  // The small amount taken off keeps rounding from adding a piece: a half circle gives 2, not 3.
  const pieces = Math.ceil(Math.abs(sweep) / (Math.PI / 2) - 1e-6)
  const step = sweep / pieces
  const reach = (4 / 3) * Math.tan(step / 4)
  const place = (u: number, v: number): Point => [
    cos * (rx * u + cx) - sin * (ry * v + cy) + (x1 + x2) / 2,
    sin * (rx * u + cx) + cos * (ry * v + cy) + (y1 + y2) / 2,
  ]
  return Array.from({ length: pieces }, (_, i) => {
    const [a, b] = [from + i * step, from + (i + 1) * step]
    return [
      place(Math.cos(a) - reach * Math.sin(a), Math.sin(a) + reach * Math.cos(a)),
      place(Math.cos(b) + reach * Math.sin(b), Math.sin(b) - reach * Math.cos(b)),
      i === pieces - 1 ? end : place(Math.cos(b), Math.sin(b)),
    ]
  })
}

/** Returns the path with all its points transformed. */
export const transformPath = (contours: Contour[], matrix: Matrix): Contour[] =>
  contours.map(({ start, curves, isClosed }) => ({
    start: transformPoint(matrix, start),
    curves: curves.map(curve => ({
      ...curve,
      out: transformPoint(matrix, curve.out),
      in: transformPoint(matrix, curve.in),
      end: transformPoint(matrix, curve.end),
    })),
    isClosed,
  }))

/** Rounds to this many decimal places. Never returns -0. */
export const round = (value: number, digits: number) => Number(value.toFixed(digits)) + 0

/**
 * A minus sign separates by itself, and a 0 before the dot is dropped: 0.5, -0.25, 3 becomes
 * `.5-.25 3`.
 */
const joinNumbers = (numbers: number[]) =>
  numbers.map((n, i) => (i && n >= 0 ? ' ' : '') + String(n).replace(/^(-?)0\./, '$1.')).join('')

/** Writes these contours as short SVG path data. `digits` is the number of decimal places. */
export function writePath(contours: Contour[], digits = 1): string {
  const snap = ([x, y]: Point): Point => [round(x, digits), round(y, digits)]
  let pen: Point = [0, 0]
  return contours
    .map(({ start, curves, isClosed }) => {
      const first = (pen = snap(start))
      const steps = curves.map(curve => {
        const from = pen
        // Steps count from the rounded place of the pen, so rounding errors don't add up along the
        // path. The difference is rounded again, as 0.3 - 0.1 isn't exactly 0.2.
        const step = (point: Point) => snap(point).map((n, i) => round(n - from[i]!, digits)) as [number, number]
        const [dx, dy] = step(curve.end)
        pen = snap(curve.end)
        if (!curve.isStraight) return 'c' + joinNumbers([...step(curve.out), ...step(curve.in), dx, dy])
        return !dx && !dy
          ? ''
          : !dy
            ? 'h' + joinNumbers([dx])
            : !dx
              ? 'v' + joinNumbers([dy])
              : 'l' + joinNumbers([dx, dy])
      })
      // Closing the path draws the last side.
      if (isClosed && curves.at(-1)?.isStraight && pen[0] === first[0] && pen[1] === first[1]) steps.pop()
      if (isClosed) pen = first
      return 'M' + joinNumbers([...first]) + steps.join('') + (isClosed ? 'z' : '')
    })
    .join('')
}

/**
 * Returns `count` points at equal distances along a path. `turn` is the direction of the path at a point, in degrees.
 */
export function samplePath(data: string, count: number): { point: Point; turn: number }[] {
  const fine: Point[] = []
  for (const { start, curves } of parsePath(data)) {
    let from = start
    for (const curve of curves) {
      const [p, q, r, s] = curve.isStraight
        ? [from, from, curve.end, curve.end]
        : [from, curve.out, curve.in, curve.end]
      // Later curves skip t = 0, which is the end of the previous one. The limit is just over 1
      // because sums of 0.01 may miss 1 slightly.
      for (let t = fine.length ? 0.01 : 0; t <= 1.0001; t += 0.01) {
        const u = 1 - t
        const at = (i: 0 | 1) => u ** 3 * p[i] + 3 * u * u * t * q[i] + 3 * u * t * t * r[i] + t ** 3 * s[i]
        fine.push([at(0), at(1)])
      }
      from = curve.end
    }
  }
  // `reached[i]` is the length of the path up to `fine[i]`. Equal steps of t aren't equal
  // distances, so the points are looked up by length.
  const reached = [0]
  fine.forEach((point, i) => {
    const last = fine[i - 1]
    if (last) reached.push(reached[i - 1]! + Math.hypot(point[0] - last[0], point[1] - last[1]))
  })
  return Array.from({ length: count }, (_, i) => {
    const distance = (reached.at(-1)! * i) / (count - 1)
    // At least 1, as the code below needs a point before `near`. With lengths 0, 4, 10 and a
    // `count` of 3, the middle point is at 5: `near` is 2 and `part` is 1/6.
    const near = Math.max(
      1,
      reached.findIndex(length => length >= distance - 1e-9),
    )
    const [a, b] = [fine[near - 1]!, fine[near]!]
    const part = (distance - reached[near - 1]!) / (reached[near]! - reached[near - 1]! || 1)
    return {
      point: [a[0] + (b[0] - a[0]) * part, a[1] + (b[1] - a[1]) * part],
      turn: (Math.atan2(b[1] - a[1], b[0] - a[0]) * 180) / Math.PI,
    }
  })
}
