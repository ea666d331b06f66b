import { MAX_BIRTH_DATE, MIN_BIRTH_DATE } from '@/core/tables/choices'

/** January is month 1. */
export type Day = { year: number; month: number; day: number }

const FIRST_YEAR = MIN_BIRTH_DATE.getFullYear()
const LAST: Day = {
  year: MAX_BIRTH_DATE.getFullYear(),
  month: MAX_BIRTH_DATE.getMonth() + 1,
  day: MAX_BIRTH_DATE.getDate(),
}

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)
const within = (value: number, first: number, last: number) => Math.min(last, Math.max(first, value))

const lastMonthOf = (year: number) => (year === LAST.year ? LAST.month : 12)
const lastDayOf = (year: number, month: number) =>
  year === LAST.year && month === LAST.month ? LAST.day : new Date(year, month, 0, 12).getDate()

/** What can be chosen on each wheel while the others stand on this day. */
export const birthYears = range(FIRST_YEAR, LAST.year)
export const birthMonths = ({ year }: Day) => range(1, lastMonthOf(year))
export const birthDays = ({ year, month }: Day) => range(1, lastDayOf(year, month))

/** The day itself, if a customer can be born on it, or one close by. */
export function toBirthDate(wanted: Day): Day {
  const year = within(wanted.year, FIRST_YEAR, LAST.year)
  const month = within(wanted.month, 1, lastMonthOf(year))
  return { year, month, day: within(wanted.day, 1, lastDayOf(year, month)) }
}

/** Reads a form's YYYY/MM/DD, however its parts are set apart. */
export function readDay(text = ''): Day | undefined {
  const [, year, month, day] = text.match(/^(\d{4})\D?(\d{1,2})\D?(\d{1,2})$/)?.map(Number) ?? []
  return year && month && day ? { year, month, day } : undefined
}

/** Where the wheels start: at the given date, or at that of the youngest customer. */
export const firstBirthDate = (given?: string) => toBirthDate(readDay(given) ?? LAST)

export const writeDay = ({ year, month, day }: Day) => [year, month, day].join('-')
