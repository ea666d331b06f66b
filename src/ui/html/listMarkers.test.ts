import { getListMarker, readListNumbering } from './listMarkers'

test.each([
  [3, undefined, '3.'],
  [28, 'a', 'ab.'],
  [2, 'A', 'B.'],
  [49, 'i', 'xlix.'],
  [4, 'I', 'IV.'],
  [0, 'a', '0.'],
  [5, 'square', '5.'],
  [2, readListNumbering('margin:0; list-style-type: upper-roman'), 'II.'],
  [2, readListNumbering('list-style: lower-alpha inside'), 'b.'],
  [2, readListNumbering('color: red'), '2.'],
])('the marker of item %s in a list of type %s', (number, numbering, marker) => {
  expect(getListMarker(number, numbering)).toBe(marker)
})
