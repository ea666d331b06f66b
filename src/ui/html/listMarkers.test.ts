import { markerOf, numberingOf } from './listMarkers'

test.each([
  [3, undefined, '3.'],
  [28, 'a', 'ab.'],
  [2, 'A', 'B.'],
  [49, 'i', 'xlix.'],
  [4, 'I', 'IV.'],
  [0, 'a', '0.'],
  [5, 'square', '5.'],
  [2, numberingOf('margin:0; list-style-type: upper-roman'), 'II.'],
  [2, numberingOf('list-style: lower-alpha inside'), 'b.'],
  [2, numberingOf('color: red'), '2.'],
])('item %s of a list that counts by %s', (number, numbering, marker) => {
  expect(markerOf(number, numbering)).toBe(marker)
})
