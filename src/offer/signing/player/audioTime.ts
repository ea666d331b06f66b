const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0')

/** Formats a time in seconds as "mm:ss". Full hours are left out. */
export const getAudioTimeString = (seconds?: number) =>
  seconds && seconds > 0 ? `${twoDigits((seconds % 3600) / 60)}:${twoDigits(seconds % 60)}` : '00:00'

/**
 * Formats the time that is left of a recording as "-mm:ss". Returns "00:00" if the duration is unknown (negative) or
 * already passed.
 */
export const getTimeLeftString = (position: number, duration: number) =>
  duration - position < 0 ? '00:00' : `-${getAudioTimeString(duration - position)}`
