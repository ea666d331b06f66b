import { fill, line, place, rect, type Ink, type Part, type Point } from '../drawing'
import { PEN_WIDTH, getStrokes } from './letters'
import { textOutlines } from './textOutlines'

/**
 * Draws text in the app's own lettering, such as "Zolva". It is `width` wide, its middle is at x and its baseline at y.
 * Only the letters of `letters.ts` are available.
 */
export function wordmark(text: string, ink: Ink, width: number, [x, y]: Point): Part {
  const { strokes, width: natural } = getStrokes(text)
  const scale = width / (natural + PEN_WIDTH)
  return place(
    { at: [x - (natural * scale) / 2, y], scale },
    strokes.map(stroke => place({ at: [stroke.x, 0] }, line(ink, PEN_WIDTH, stroke.path))),
  )
}

/**
 * Draws text in a normal font. `size` is the font size. The middle of the text is at x, its baseline at y. Only texts
 * of `textOutlines.py` are available.
 */
export function printedText(text: string, ink: Ink, size: number, [x, y]: Point): Part {
  const [width, path] = getOutline(text)
  return place({ at: [x - (width * size) / 200, y], scale: size / 100 }, fill(ink, path))
}

/** Draws text as `printedText` does, on a rounded label in the colour `ground`. The middle of the label is at x, y. */
export function textOnPill(text: string, ink: Ink, ground: Ink, size: number, [x, y]: Point): Part {
  const width = (getOutline(text)[0] * size) / 100 + size * 1.5
  return [
    fill(ground, rect(x - width / 2, y - size, width, size * 2, size)),
    printedText(text, ink, size, [x, y + size * 0.36]),
  ]
}

function getOutline(text: string) {
  const outline = textOutlines[text]
  if (!outline) throw new Error(`"${text}" has no outline yet: add it to art/textOutlines.py`)
  return outline
}
