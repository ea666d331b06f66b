import dayjs from 'dayjs'
import { birthDays, birthMonths, birthYears, firstBirthDate, readDay, toBirthDate, writeDay } from './birthDates'

const youngest = dayjs().subtract(18, 'year')
const last = { year: youngest.year(), month: youngest.month() + 1, day: youngest.date() }

test('the wheels end at the youngest customer', () => {
  expect(birthYears).toHaveLength(83)
  expect(birthMonths(last).at(-1)).toBe(last.month)
  expect(birthDays(last).at(-1)).toBe(last.day)
  expect(birthMonths({ ...last, year: last.year - 1 })).toHaveLength(12)
})

test.each([
  ['a common year', { year: 2001, month: 2, day: 29 }, { year: 2001, month: 2, day: 28 }],
  ['a leap year', { year: 2000, month: 2, day: 29 }, { year: 2000, month: 2, day: 29 }],
  ['a short month', { year: 2000, month: 4, day: 31 }, { year: 2000, month: 4, day: 30 }],
  ['a child', { year: last.year + 5, month: 12, day: 31 }, last],
  ['a ghost', { year: 1850, month: 5, day: 6 }, { year: birthYears[0], month: 5, day: 6 }],
])('a day that cannot be moves to one close by: %s', (_name, wanted, expected) => {
  expect(toBirthDate(wanted)).toEqual(expected)
})

test.each(['2001/03/09', '2001-3-9', '20010309'])('%s is read in the order of its parts', text => {
  expect(writeDay(firstBirthDate(text))).toBe('2001-3-9')
})

test.each([undefined, '', '2001/0', 'soon'])(
  'without a date that can be read (%j) the wheels start at their end',
  text => {
    expect(readDay(text)).toBeUndefined()
    expect(firstBirthDate(text)).toEqual(last)
  },
)
