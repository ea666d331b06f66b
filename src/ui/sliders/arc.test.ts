import { getAngleOfPoint, getAngleOfValue, getArcPath, getDraggedValue, getPointAtAngle, type Dial } from './arc'

const dial: Dial = { radius: 140, centre: 158, opening: Math.PI / 1.95, min: 0, max: 100 }

test('values grow from the left end over the top to the right end', () => {
  const heightAbove = (value: number) => dial.centre - getPointAtAngle(dial, getAngleOfValue(dial, value)).y
  expect(heightAbove(0)).toBeCloseTo(140 * Math.sin((2.31 / 180) * Math.PI), 1)
  expect(heightAbove(100)).toBeCloseTo(heightAbove(0), 5)
  expect(getPointAtAngle(dial, getAngleOfValue(dial, 50))).toEqual({
    x: expect.closeTo(158, 5),
    y: expect.closeTo(18, 5),
  })
})

test('finds the angle of a point on the arc', () => {
  for (const angle of [0, 0.5, Math.PI / 2, 2, Math.PI, 4, 6]) {
    const { x, y } = getPointAtAngle(dial, angle)
    expect(getAngleOfPoint(dial, Math.round(x * 1e6) / 1e6, y)).toBeCloseTo(angle, 5)
  }
})

test('marks only an arc of at least half a circle as large', () => {
  const half = { ...dial, opening: Math.PI / 2 }
  expect(getArcPath(half, 100)).toContain(',0,1,1,')
  expect(getArcPath(half, 99)).toContain(',0,0,1,')
})

test.each([
  { name: 'to the top', step: 0, from: 0, to: 50, current: 30, value: 50 },
  { name: 'in whole steps', step: 5, from: 10, to: 23, current: 10, value: 25 },
  { name: 'in steps from its start', step: 5, from: 12, to: 23, current: 12, value: 22 },
  { name: 'beyond the end', step: 0, from: 95, to: 105, current: 95, value: 100 },
  { name: 'across the gap at the bottom', step: 0, from: 95, to: 0, current: 95, value: 95 },
])('a drag $name', ({ step, from, to, current, value }) => {
  const start = getPointAtAngle(dial, getAngleOfValue(dial, from))
  const end = getPointAtAngle(dial, getAngleOfValue(dial, to))
  expect(getDraggedValue(dial, step, from, end.x - start.x, end.y - start.y, current)).toBe(value)
})
