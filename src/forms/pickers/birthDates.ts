import { MAX_BIRTH_DATE, MIN_BIRTH_DATE } from '@/core/tables/choices'

/** A date. `month` is 1 for January. */
export type CalendarDay = { year: number; month: number; day: number }

const FIRST_YEAR = MIN_BIRTH_DATE.getFullYear()
const LAST: CalendarDay = {
  year: MAX_BIRTH_DATE.getFullYear(),
  month: MAX_BIRTH_DATE.getMonth() + 1,
  day: MAX_BIRTH_DATE.getDate(),
}

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)
const clamp = (value: number, first: number, last: number) => Math.min(last, Math.max(first, value))

const lastMonthOf = (year: number) => (year === LAST.year ? LAST.month : 12)
const lastDayOf = (year: number, month: number) =>
  year === LAST.year && month === LAST.month ? LAST.day : new Date(year, month, 0, 12).getDate()

/** The years of birth that the wheels offer. */
export const birthYears = range(FIRST_YEAR, LAST.year)
/** Returns the months that the wheels offer for the year of this date. */
export const getBirthMonths = ({ year }: CalendarDay) => range(1, lastMonthOf(year))
/** Returns the days that the wheels offer for the month of this date. */
export const getBirthDays = ({ year, month }: CalendarDay) => range(1, lastDayOf(year, month))

/**
 * Limits the year, month and day of a date to what the wheels of the date picker offer: 2001-02-31 becomes 2001-02-28.
 */
export function clampBirthDate(wanted: CalendarDay): CalendarDay {
  const year = clamp(wanted.year, FIRST_YEAR, LAST.year)
  const month = clamp(wanted.month, 1, lastMonthOf(year))
  return { year, month, day: clamp(wanted.day, 1, lastDayOf(year, month)) }
}

/**
 * Parses a date such as "2001/03/09", "2001-3-9" or "20010309". Returns undefined for other texts, or if a part is
 * 0. Doesn't check that the day exists: accepts "2001/02/31".
 */
export function parseDay(text = ''): CalendarDay | undefined {
  const parts = text.match(/^(\d{4})(\d\d)(\d\d)$/) ?? text.match(/^(\d{4})\D(\d{1,2})\D(\d{1,2})$/)
  const [, year, month, day] = parts?.map(Number) ?? []
  return year && month && day ? { year, month, day } : undefined
}

/**
 * Returns the date at which the wheels start: the given one, corrected by `clampBirthDate`, or else the last one that
 * they offer.
 */
export const getInitialBirthDate = (given?: string) => clampBirthDate(parseDay(given) ?? LAST)

/** Returns the date as a text without leading zeros: 2001-3-9. */
export const formatDay = ({ year, month, day }: CalendarDay) => [year, month, day].join('-')
