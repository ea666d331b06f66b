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

/**
 * Returns the marker of a list item, such as "3." or "c.". `numbering` is the type of an HTML list: 1, a, A, i or I.
 */
export function getListMarker(number: number, numbering = '1') {
  const name = COUNTS[numbering.toLowerCase()]?.(number) || String(number)
  return `${numbering === numbering.toLowerCase() ? name : name.toUpperCase()}.`
}

/**
 * Returns how the `style` attribute of an HTML list numbers the items: "a", "A", "i" or "I". Returns undefined if the
 * attribute sets none of these.
 */
export function readListNumbering(css = '') {
  const [, kind, count] = /list-style[^;]*:\s*(lower|upper)-(alpha|latin|roman)/i.exec(css) ?? []
  const letter = count && (count.toLowerCase() === 'roman' ? 'i' : 'a')
  return kind?.toLowerCase() === 'upper' ? letter?.toUpperCase() : letter
}
