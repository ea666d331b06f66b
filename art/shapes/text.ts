import { fill, line, place, rect, type Ink, type Part, type Point } from '../hand'
import { PEN, strokesOf } from './letters'
import { words } from './words'

/** A name in our own lettering, `width` wide around x, standing on a line at y. */
export function lettering(text: string, ink: Ink, width: number, [x, y]: Point): Part {
  const { strokes, width: natural } = strokesOf(text)
  const scale = width / (natural + PEN)
  return place(
    { at: [x - (natural * scale) / 2, y], scale },
    strokes.map(stroke => place({ at: [stroke.x, 0] }, line(ink, PEN, stroke.path))),
  )
}

/** A word in print, `size` to the em, around x and standing on a line at y. */
export function print(text: string, ink: Ink, size: number, [x, y]: Point): Part {
  const [width, path] = wordOf(text)
  return place({ at: [x - (width * size) / 200, y], scale: size / 100 }, fill(ink, path))
}

/** A word on a pill, around a point. */
export function pill(text: string, ink: Ink, ground: Ink, size: number, [x, y]: Point): Part {
  const width = (wordOf(text)[0] * size) / 100 + size * 1.5
  return [
    fill(ground, rect(x - width / 2, y - size, width, size * 2, size)),
    print(text, ink, size, [x, y + size * 0.36]),
  ]
}

function wordOf(text: string) {
  const word = words[text]
  if (!word) throw new Error(`"${text}" has no outline yet: add it to art/words.py`)
  return word
}
