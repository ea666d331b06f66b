/**
 * The letters of the app's own lettering. Each has its width and its strokes. The baseline is at 0, an "a" is 34 high
 * and a "T" 56.
 */
const LETTERS: Record<string, [width: number, ...strokes: string[]]> = {
  T: [42, 'M0-56h42', 'M21-56V0'],
  S: [36, 'M35-46c-4-7-10-11-17-11-10 0-17 6-17 14 0 19 35 11 35 29 0 9-8 15-18 15C10 1 3-3 0-10'],
  Z: [38, 'M1-56h36L0 0h38'],
  a: [34, 'M34-17a17 17 0 1 0-34 0 17 17 0 1 0 34 0', 'M34-34V0'],
  f: [20, 'M22-57c-9-3-15 2-15 12V0', 'M0-34h18'],
  i: [0, 'M0-34V0', 'M0-52v.01'],
  l: [7, 'M0-58v49c0 6 3 9 7 9'],
  o: [34, 'M0-17a17 17 0 1 1 34 0 17 17 0 1 1-34 0'],
  p: [34, 'M0-34v52', 'M0-17a17 17 0 1 1 34 0 17 17 0 1 1-34 0'],
  r: [17, 'M0-34V0', 'M0-14c0-13 7-20 17-20'],
  t: [17, 'M7-48v37c0 8 4 11 10 11', 'M0-34h17'],
  v: [32, 'M0-34 16 0l16-34'],
  w: [48, 'M0-34 12 0l12-28L36 0l12-34'],
  y: [32, 'M0-34v17c0 11 7 17 16 17s16-6 16-17', 'M32-34V2c0 11-7 17-17 17-5 0-9-1-12-4'],
}
const GAP = 17
/** The width of the strokes. */
export const PEN_WIDTH = 11

/**
 * Returns the strokes of a text, each with its horizontal position, and the width of the text. Only the letters in
 * `LETTERS` are available.
 */
export function getStrokes(text: string) {
  let x = 0
  const strokes = [...text].flatMap(letter => {
    const [width, ...paths] = LETTERS[letter]!
    const at = x
    x += width + GAP
    return paths.map(path => ({ x: at, path, letter }))
  })
  return { strokes, width: x - GAP }
}
