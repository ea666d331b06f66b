/** Hong Kong is always 8 hours ahead of UTC. */
const UTC_OFFSET_MS = 8 * 3_600_000

/** Formats a time as "2024-05-01 09:30", in the time zone of Hong Kong. `time` is in milliseconds. */
export const formatTime = (time: number) => new Date(time + UTC_OFFSET_MS).toISOString().slice(0, 16).replace('T', ' ')
/** Formats the day of a time as "2024-05-01", in the time zone of Hong Kong. `time` is in milliseconds. */
export const formatDay = (time: number) => formatTime(time).slice(0, 10)

/**
 * Adds months to a day such as "2024-05-31". If the resulting month is too short, returns its last day. `months` may be
 * negative.
 */
export function addMonths(day: string, months: number) {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number)
  const last = new Date(Date.UTC(year, month + months, 0)).getUTCDate()
  return formatDay(Date.UTC(year, month - 1 + months, Math.min(date, last)))
}
