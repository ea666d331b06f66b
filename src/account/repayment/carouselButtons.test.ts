import { itemWidthFor, findScrollIndex } from './CarouselButtons'

const row = { count: 5, noOfItems: 3, width: 374, offset: 0 }

test('items share the row, and half of one shows that there are more', () => {
  expect([itemWidthFor(3, 3, 360), itemWidthFor(5, 3, 374), itemWidthFor(5, 3, 0)]).toEqual([120, 100, 100])
})

test.each([
  ['at the far edge', 3, row, 2],
  ['in the middle', 2, row, undefined],
  ['at the near edge', 1, { ...row, offset: 100 }, 0],
  ['in a row that shows all', 2, { ...row, count: 3 }, undefined],
])('a press on one %s', (_name, index, row, target) => expect(findScrollIndex(index, row)).toBe(target))
