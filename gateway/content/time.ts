/** The lender's clock hangs in Hong Kong, where no summer changes it. */
const UTC_OFFSET_MS = 8 * 3_600_000

/** As "2024-05-01 09:30". */
export const formatTime = (time: number) => new Date(time + UTC_OFFSET_MS).toISOString().slice(0, 16).replace('T', ' ')
export const formatDay = (time: number) => formatTime(time).slice(0, 10)

/** This day so many months later, or the last of a month that is too short for it. */
export function addMonths(day: string, months: number) {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number)
  const last = new Date(Date.UTC(year, month + months, 0)).getUTCDate()
  return formatDay(Date.UTC(year, month - 1 + months, Math.min(date, last)))
}
