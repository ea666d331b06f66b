import { getAudioTimeString, getTimeLeftString } from './audioTime'

test.each([
  [undefined, '00:00'],
  [NaN, '00:00'],
  [-3, '00:00'],
  [59.9, '00:59'],
  [600, '10:00'],
  [3600, '00:00'],
  [3725, '02:05'],
])('formats %s seconds as %s', (seconds, text) => {
  expect(getAudioTimeString(seconds)).toBe(text)
})

test.each([
  [4, 10, '-00:06'],
  [10, 10, '-00:00'],
  [11, 10, '00:00'],
  [0, -1, '00:00'],
])('formats the time left at %s of %s seconds as %s', (position, duration, text) => {
  expect(getTimeLeftString(position, duration)).toBe(text)
})
