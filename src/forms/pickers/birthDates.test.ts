import dayjs from 'dayjs'
import {
  getBirthDays,
  getBirthMonths,
  birthYears,
  getInitialBirthDate,
  parseDay,
  clampBirthDate,
  formatDay,
} from './birthDates'

const youngest = dayjs().subtract(18, 'year')
const last = { year: youngest.year(), month: youngest.month() + 1, day: youngest.date() }

test('the wheels end at the date of birth of the youngest customer', () => {
  expect(birthYears).toHaveLength(83)
  expect(getBirthMonths(last).at(-1)).toBe(last.month)
  expect(getBirthDays(last).at(-1)).toBe(last.day)
  expect(getBirthMonths({ ...last, year: last.year - 1 })).toHaveLength(12)
})

test.each([
  ['29 February of a common year', { year: 2001, month: 2, day: 29 }, { year: 2001, month: 2, day: 28 }],
  ['29 February of a leap year, which exists', { year: 2000, month: 2, day: 29 }, { year: 2000, month: 2, day: 29 }],
  ['31 April', { year: 2000, month: 4, day: 31 }, { year: 2000, month: 4, day: 30 }],
  ['a date less than 18 years ago', { year: last.year + 5, month: 12, day: 31 }, last],
  ['a date more than 100 years ago', { year: 1850, month: 5, day: 6 }, { year: birthYears[0], month: 5, day: 6 }],
])('a date that the wheels lack becomes one that they have: %s', (_name, wanted, expected) => {
  expect(clampBirthDate(wanted)).toEqual(expected)
})

test.each(['2001/03/09', '2001-3-9', '20010309'])('%s is read as year, month and day', text => {
  expect(formatDay(getInitialBirthDate(text))).toBe('2001-3-9')
})

test.each([undefined, '', '2001/12', '200112', '2001/0/1', 'soon'])(
  'the wheels start at their end for %j, which is no date',
  text => {
    expect(parseDay(text)).toBeUndefined()
    expect(getInitialBirthDate(text)).toEqual(last)
  },
)
