import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/**
 * Access to the glyphs of a font. Pictures contain text as outlines, so they look the same on every machine. This reads
 * only the TrueType format of `NotoSansHK-Regular.ttf`, with simple outlines.
 */
export type Font = {
  unitsPerEm: number
  /** Returns the number of the character's glyph, or 0 if the font has none. */
  glyphOf(character: string): number
  /** In units of the font: `unitsPerEm` of them are as long as the font size. */
  widthOf(glyph: number): number
  /**
   * Returns a glyph's outline as SVG path data. `x` and `y` are the left end of its baseline, `size` is the font size.
   */
  outlineOf(glyph: number, x: number, y: number, size: number): string
}

const ON_CURVE = 1
const SHORT = { x: 2, y: 4 }
const REPEAT = 8
const SAME = { x: 16, y: 32 }

function openFont(file: string): Font {
  const bytes = readFileSync(file)
  const tables = new Map(
    Array.from({ length: bytes.readUInt16BE(4) }, (_, i) => {
      const entry = 12 + 16 * i
      const start = bytes.readUInt32BE(entry + 8)
      return [bytes.toString('latin1', entry, entry + 4), bytes.subarray(start, start + bytes.readUInt32BE(entry + 12))]
    }),
  )
  const table = (name: string) => {
    const found = tables.get(name)
    if (!found) throw new Error(`${file} has no ${name} table`)
    return found
  }
  const [head, hhea, hmtx, loca, glyf] = ['head', 'hhea', 'hmtx', 'loca', 'glyf'].map(table) as [
    Buffer,
    Buffer,
    Buffer,
    Buffer,
    Buffer,
  ]
  const characters = readCharacters(table('cmap'))
  const unitsPerEm = head.readUInt16BE(18)
  const widths = hhea.readUInt16BE(34)
  const metric = (glyph: number) => 4 * Math.min(glyph, widths - 1)
  const widthOf = (glyph: number) => hmtx.readUInt16BE(metric(glyph))
  const glyphBytes = (glyph: number) => glyf.subarray(loca.readUInt32BE(4 * glyph), loca.readUInt32BE(4 * glyph + 4))

  return {
    unitsPerEm,
    glyphOf: character => characters.get(character.codePointAt(0) ?? 0) ?? 0,
    widthOf,
    outlineOf(glyph, x, y, size) {
      const scale = size / unitsPerEm
      const at = (point: Point) => `${(x + point.x * scale).toFixed(1)} ${(y - point.y * scale).toFixed(1)}`
      return readContours(glyphBytes(glyph))
        .map(contour => toPath(contour, at))
        .join('')
    },
  }
}

/** Returns the glyph of each character, from a character table of format 4. */
function readCharacters(cmap: Buffer) {
  const characters = new Map<number, number>()
  const places = Array.from({ length: cmap.readUInt16BE(2) }, (_, i) => cmap.readUInt32BE(8 + 8 * i))
  const start = places.find(place => cmap.readUInt16BE(place) === 4) ?? 0
  const doubleCount = cmap.readUInt16BE(start + 6)
  for (let i = 0; i < doubleCount; i += 2) {
    const last = cmap.readUInt16BE(start + 14 + i)
    const first = cmap.readUInt16BE(start + 16 + doubleCount + i)
    const delta = cmap.readUInt16BE(start + 16 + 2 * doubleCount + i)
    const offsetPlace = start + 16 + 3 * doubleCount + i
    const offset = cmap.readUInt16BE(offsetPlace)
    for (let code = first; code <= last && code !== 0xffff; code++) {
      const glyph = offset ? cmap.readUInt16BE(offsetPlace + offset + 2 * (code - first)) : code
      if (glyph) characters.set(code, (glyph + delta) & 0xffff)
    }
  }
  return characters
}

type Point = { x: number; y: number; isOn: boolean }

function readContours(glyph: Buffer): Point[][] {
  if (!glyph.length) return []
  const ends = Array.from({ length: glyph.readInt16BE(0) }, (_, i) => glyph.readUInt16BE(10 + 2 * i))
  const count = (ends.at(-1) ?? -1) + 1
  let place = 10 + 2 * ends.length
  place += 2 + glyph.readUInt16BE(place)

  const flags: number[] = []
  while (flags.length < count) {
    const flag = glyph.readUInt8(place++)
    flags.push(flag)
    if (flag & REPEAT) for (let more = glyph.readUInt8(place++); more > 0; more--) flags.push(flag)
  }
  const readAxis = (axis: 'x' | 'y') => {
    let value = 0
    return flags.map(flag => {
      if (flag & SHORT[axis]) value += glyph.readUInt8(place++) * (flag & SAME[axis] ? 1 : -1)
      else if (!(flag & SAME[axis])) {
        value += glyph.readInt16BE(place)
        place += 2
      }
      return value
    })
  }
  const xs = readAxis('x')
  const ys = readAxis('y')
  const points = flags.map((flag, i) => ({ x: xs[i] ?? 0, y: ys[i] ?? 0, isOn: !!(flag & ON_CURVE) }))
  return ends.map((end, i) => points.slice(i ? (ends[i - 1] ?? 0) + 1 : 0, end + 1))
}

/** TrueType leaves out points on the curve that lie in the middle between two control points. This adds them. */
function toPath(contour: Point[], at: (point: Point) => string) {
  const middle = (a: Point, b: Point) => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2, isOn: true })
  const points = contour.flatMap((point, i) => {
    const next = contour[(i + 1) % contour.length] ?? point
    return point.isOn || next.isOn ? [point] : [point, middle(point, next)]
  })
  const start = points.findIndex(point => point.isOn)
  const [first, ...others] = [...points.slice(start), ...points.slice(0, start)]
  if (!first) return ''
  let path = `M${at(first)}`
  for (let i = 0; i < others.length; i++) {
    const point = others[i] ?? first
    path += point.isOn ? `L${at(point)}` : `Q${at(point)} ${at(others[++i] ?? first)}`
  }
  return `${path}Z`
}

let font: Font | undefined
/** Returns the font for text in pictures. The file is read at the first call, which keeps the gateway's start fast. */
export const getFont = () => (font ??= openFont(join(__dirname, 'fonts/NotoSansHK-Regular.ttf')))
