import { readFileSync } from 'node:fs'
import { join } from 'node:path'

// Measures texts with the app's own fonts. With estimated widths, lines would break elsewhere than on a phone.

const FONTS = join(__dirname, '../../assets/fonts')
const CHINESE = /[\u2e80-\uffef]/
/** The width of characters that phones take from another font. */
const DEFAULT_WIDTH = 0.56

const fonts = new Map<string, Map<number, number> | undefined>()

/**
 * Returns the width of each character of a font at font size 1, by its code point. Reads the tables `head`, `hhea`,
 * `hmtx` and `cmap`.
 */
function readWidths(file: string) {
  const font = readFileSync(file)
  const tables: Record<string, number> = {}
  for (let i = 0; i < font.readUInt16BE(4); i++) {
    const entry = 12 + i * 16
    tables[font.toString('latin1', entry, entry + 4)] = font.readUInt32BE(entry + 8)
  }
  const { head, hhea, hmtx, cmap } = tables as Record<'head' | 'hhea' | 'hmtx' | 'cmap', number>
  const perEm = font.readUInt16BE(head + 18)
  const last = font.readUInt16BE(hhea + 34) - 1
  const widths = new Map<number, number>()
  for (let i = 0; i < font.readUInt16BE(cmap + 2); i++) {
    const segments = cmap + font.readUInt32BE(cmap + 8 + i * 8)
    if (font.readUInt16BE(segments) !== 4) continue
    const length = font.readUInt16BE(segments + 6)
    for (let at = segments + 14; at < segments + 14 + length; at += 2) {
      const [end, start] = [font.readUInt16BE(at), font.readUInt16BE(at + length + 2)]
      const [delta, offset] = [font.readUInt16BE(at + 2 * length + 2), font.readUInt16BE(at + 3 * length + 2)]
      for (let letter = start; letter <= end && letter < 0xffff; letter++) {
        const place = at + 3 * length + 2 + offset + 2 * (letter - start)
        const glyph = ((offset ? font.readUInt16BE(place) : letter) + delta) & 0xffff
        widths.set(letter, font.readUInt16BE(hmtx + 4 * Math.min(glyph, last)) / perEm)
      }
    }
  }
  return widths
}

function getWidths(name: string) {
  if (!fonts.has(name)) fonts.set(name, /^Lato-\w+$/.test(name) ? readWidths(join(FONTS, `${name}.ttf`)) : undefined)
  return fonts.get(name)
}

/**
 * Returns the width of a text at font size 1. `font` is the name of a font family, such as `Lato-Bold`. The width is an
 * estimate for other fonts than Lato, and for characters that Lato lacks, such as Chinese ones.
 */
export function getTextWidth(text: string, font: string) {
  const widths = getWidths(font)
  let width = 0
  for (const letter of text) width += widths?.get(letter.codePointAt(0)!) ?? (CHINESE.test(letter) ? 1 : DEFAULT_WIDTH)
  return width
}
