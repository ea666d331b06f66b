import { getFont } from './font'

/** Position and look of a text in a picture. `size` is the font size. */
export type TextStyle = { x: number; y: number; size: number; colour: string; isBold?: boolean }

/**
 * Returns text as an SVG path of its outline, because pictures can't rely on installed fonts. `x` and `y` are the left
 * end of the baseline.
 */
export function drawText(text: string, { x, y, size, colour, isBold }: TextStyle) {
  const font = getFont()
  let at = x
  const path = Array.from(text, character => {
    const glyph = font.glyphOf(character)
    const outline = font.outlineOf(glyph, at, y, size)
    at += (font.widthOf(glyph) * size) / font.unitsPerEm + (isBold ? size * 0.02 : 0)
    return outline
  }).join('')
  const weight = isBold ? ` stroke="${colour}" stroke-width="${size * 0.055}" stroke-linejoin="round"` : ''
  return `<path d="${path}" fill="${colour}"${weight}/>`
}
