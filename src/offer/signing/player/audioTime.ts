const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0')

/**
 * Formats a time in seconds as "mm:ss", without full hours: 3661 becomes "01:01". Returns "00:00" if the time is
 * missing or negative.
 */
export const getAudioTimeString = (seconds?: number) =>
  seconds && seconds > 0 ? `${twoDigits((seconds % 3600) / 60)}:${twoDigits(seconds % 60)}` : '00:00'

/**
 * Formats the time that is left of a recording as "-mm:ss". `position` and `duration` are in seconds. Returns "00:00"
 * if the position is after the end, or if `duration` is negative because it is unknown.
 */
export const getTimeLeftString = (position: number, duration: number) =>
  duration - position < 0 ? '00:00' : `-${getAudioTimeString(duration - position)}`
