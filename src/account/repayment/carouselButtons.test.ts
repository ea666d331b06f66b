import { getButtonWidth, findScrollIndex } from './CarouselButtons'

const row = { count: 5, visibleCount: 3, width: 374, offset: 0 }

test('the buttons share the width, and a part of the next one is visible if there are more', () => {
  expect([getButtonWidth(3, 3, 360), getButtonWidth(5, 3, 374), getButtonWidth(5, 3, 0)]).toEqual([120, 100, 100])
})

test.each([
  ['at the right edge scrolls the next one into view', 3, row, 2],
  ["in the middle doesn't scroll", 2, row, undefined],
  ['at the left edge scrolls the previous one into view', 1, { ...row, offset: 100 }, 0],
  ["in a row where all fit doesn't scroll", 2, { ...row, count: 3 }, undefined],
])('a press on a button %s', (_name, index, row, target) => expect(findScrollIndex(index, row)).toBe(target))
