/*
 * The time that each of these patterns takes grows only linearly with the text, even with a hostile one. Avoid repeated
 * groups such as `(?:-?[a-z]+)+`: the engine would try every way to split a word.
 */

/** At most 50 characters, with two or more before the "@" and two or three after the last dot. */
export const emailRegex =
  /^(?=.{1,50}$)[a-zA-Z0-9](?:[-_.+]?[a-zA-Z0-9])+@[a-zA-Z0-9]+(?:[.-][a-zA-Z0-9]+)*\.[a-zA-Z0-9]{2,3}$/
export const enNameRegex = /^[a-zA-Z\u2018\u2019'.-]+(?: [a-zA-Z\u2018\u2019'.-]+)*$/
/** The Han characters of Unicode 15.1. They are listed, because `\p{Script=Han}` lacks some in older engines. */
export const cnNameRegex = new RegExp(
  String.raw`^[\u2E80-\u2E99\u2E9B-\u2EF3\u2F00-\u2FD5\u3005\u3007\u3021-\u3029\u3038-\u303B\u3400-\u4DBF` +
    String.raw`\u4E00-\u9FFF\uF900-\uFA6D\uFA70-\uFAD9\u{16FE2}\u{16FE3}\u{16FF0}\u{16FF1}\u{20000}-\u{2A6DF}` +
    String.raw`\u{2A700}-\u{2B739}\u{2B740}-\u{2B81D}\u{2B820}-\u{2CEA1}\u{2CEB0}-\u{2EBE0}\u{2EBF0}-\u{2EE5D}` +
    String.raw`\u{2F800}-\u{2FA1D}\u{30000}-\u{3134A}\u{31350}-\u{323AF}]+$`,
  'u',
)
/** Checks only the first digit. */
export const mobileRegex = /^[4-9]/
export const phoneRegex = /^[23].+$/
export const digitsOnlyRegex = /^[0-9]+$/
/** Only printable ASCII characters without the backslash. */
export const enCharRegex = /^[ -[\]-~]+$/
export const newPasswordRegex = /^[a-zA-Z0-9_.@'-]+$/
export const uuidRegex = /^[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}$/i

/*
 * These patterns match the characters that a text field removes. The first three match only at the end of the text,
 * which was typed last. Their look-behind makes them start once for each run of characters, and not at each character
 * of it.
 */
export const enCharRegexV2 = /(?<![^ -[\]-~])[^ -[\]-~]+$/
export const enNumRegex = /(?<![^A-Za-z0-9 ])[^A-Za-z0-9 ]+$/
export const enNumHyphenRegex = /(?<![^A-Za-z0-9 -])[^A-Za-z0-9 -]+$/
export const nonDigitRegex = /[^0-9]/g
export const letterAndDigitsOnly = /[^A-Za-z0-9]/g
/** For the first digit of a number of months, which can't be 0. */
export const noZeroRegex = /[^1-9]/
/** For a number of months. Matches a 0 with the digit after it, so "05" becomes empty, and "100" becomes "1". */
export const noZeroInitialRegex = /[^1-9][0-9]/
