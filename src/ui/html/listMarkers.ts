const ROMAN: [number, string][] = [
  [100, 'c'],
  [90, 'xc'],
  [50, 'l'],
  [40, 'xl'],
  [10, 'x'],
  [9, 'ix'],
  [5, 'v'],
  [4, 'iv'],
  [1, 'i'],
]

function roman(number: number): string {
  const step = ROMAN.find(([value]) => value <= number)
  return step ? step[1] + roman(number - step[0]) : ''
}

const letters = (number: number): string =>
  number > 0 ? letters(Math.floor((number - 1) / 26)) + String.fromCharCode(97 + ((number - 1) % 26)) : ''

const COUNTS: Record<string, (number: number) => string> = { a: letters, i: roman }

/** Returns the marker of a list item. `numbering` is a or A for letters, and i or I for Roman numerals. */
export function getListMarker(number: number, numbering = '1') {
  const name = COUNTS[numbering.toLowerCase()]?.(number) || String(number)
  return `${numbering === numbering.toLowerCase() ? name : name.toUpperCase()}.`
}

/** Returns a list's numbering from its style attribute: a, A, i, I, or undefined for figures. */
export function readListNumbering(css = '') {
  const [, kind, count] = /list-style[^;]*:\s*(lower|upper)-(alpha|latin|roman)/i.exec(css) ?? []
  const letter = count && (count.toLowerCase() === 'roman' ? 'i' : 'a')
  return kind?.toLowerCase() === 'upper' ? letter?.toUpperCase() : letter
}
