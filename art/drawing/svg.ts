import { toHex } from './ink'
import { transformPath, parsePath, round, getScale, IDENTITY, multiply, writePath, type Matrix } from './path'
import { isMark, isAnimated, getMatrix, type Part, type Value } from './scene'

/** The attributes of an SVG path. `window` is its clip path. Round line ends are set once for the whole picture. */
export type SvgMark = {
  d: string
  fill?: string
  stroke?: string
  strokeWidth?: number
  strokeDasharray?: string
  opacity?: number
  window?: string
}

/** Returns how many decimal places coordinates need. Small pictures are enlarged most, so they need more. */
export const getDecimals = (width: number) => (width > 400 ? 0 : width > 60 ? 1 : 2)

/** Returns the value. Throws if it is animated. */
function requireStill<T>(value: Value<T>): T {
  if (isAnimated(value)) throw new Error('A picture stands still: only animations take keys')
  return value
}

/**
 * Converts a drawing to SVG paths in the picture's coordinates. Throws if it has keyframes. `digits` is the number of
 * decimal places. The other parameters are for recursive calls.
 */
export function toSvgMarks(
  parts: Part,
  digits: number,
  matrix: Matrix = IDENTITY,
  opacity = 1,
  window?: string,
): SvgMark[] {
  if (Array.isArray(parts)) return parts.flatMap(part => toSvgMarks(part, digits, matrix, opacity, window))
  if (isMark(parts)) {
    const { paths, ink, width, dash } = parts
    const scale = getScale(matrix)
    return [
      {
        d: writePath(
          paths.flatMap(path => transformPath(parsePath(requireStill(path)), matrix)),
          digits,
        ),
        ...(width === undefined ? { fill: toHex(ink) } : { stroke: toHex(ink), strokeWidth: round(width * scale, 2) }),
        ...(dash && { strokeDasharray: dash.map(n => round(n * scale, 2)).join(' ') }),
        ...(opacity !== 1 && { opacity: round(opacity, 3) }),
        ...(window && { window }),
      },
    ]
  }
  ;[parts.at, parts.scale, parts.turn].forEach(requireStill)
  const inner = multiply(matrix, getMatrix(parts))
  const cut = parts.window ? writePath(transformPath(parsePath(parts.window), matrix), digits) : window
  return toSvgMarks(parts.parts, digits, inner, opacity * requireStill(parts.opacity ?? 1), cut)
}

/** Returns a complete SVG document. `attributes` are added to its root element. */
export function toSvg(width: number, height: number, marks: SvgMark[], attributes = ''): string {
  const windows = [...new Set(marks.flatMap(mark => mark.window ?? []))]
  const id = (window: string) => `w${hash(window)}`
  const paths = marks.map(({ window, strokeWidth, strokeDasharray, ...mark }) => {
    const all = { ...mark, 'stroke-width': strokeWidth, 'stroke-dasharray': strokeDasharray }
    const text = Object.entries(all)
      .map(([name, value]) => (value === undefined ? '' : ` ${name}="${value}"`))
      .join('')
    return `<path${text}${window ? ` clip-path="url(#${id(window)})"` : ''}/>`
  })
  const defs = windows.map(window => `<clipPath id="${id(window)}"><path d="${window}"/></clipPath>`)
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" fill="none" stroke-linecap="round" ` +
    `stroke-linejoin="round"${attributes && ' ' + attributes}>${defs.join('')}${paths.join('')}</svg>`
  )
}

/** Returns a short id that depends only on the text. */
const hash = (text: string) =>
  [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) >>> 0, 7).toString(36)
