const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0')

/** Minutes and seconds. Hours don't show. */
export const getAudioTimeString = (seconds?: number) =>
  seconds && seconds > 0 ? `${twoDigits((seconds % 3600) / 60)}:${twoDigits(seconds % 60)}` : '00:00'

/** What is left of a recording, as long as that is known. */
export const getTimeLeftString = (position: number, duration: number) =>
  duration - position < 0 ? '00:00' : `-${getAudioTimeString(duration - position)}`
