import { stripVTControlCharacters } from 'node:util'

/**
 * Why an end-to-end test failed:
 * - `wait`: something didn't appear or couldn't be pressed in time, which may be a race.
 * - `doubt`: the same, but another number may have been shown in its place.
 * - `fault`: anything else.
 */
export type FailureKind = 'wait' | 'doubt' | 'fault'

const TIMEOUT =
  /^\w*Error: (locator\.\w+|page\.(goto|reload|goBack|waitFor(Event|Request|Response))|apiRequestContext\.\w+): Timeout \d+ms exceeded/
/** Only assertions without "not" that wait until an element is there. */
const WAITING_ASSERTION = /^Error: expect\(locator\)\.toBe(Visible|Attached|InViewport|Enabled)\(\) failed\n/
const NOT_FOUND = 'Error: element(s) not found'
const NOT_READY = /^Received: +(hidden|disabled|viewport ratio 0)$/m
/** The test waited for an element to disappear, but it stayed. */
const WAIT_UNTIL_GONE = /^ *- waiting for .* to be (hidden|detached)$/m

const LOCATOR = /^(?:Locator:| *- waiting for) +(.*)/m
/** Digits that aren't text on the screen. */
const INVISIBLE_DIGITS = /\.nth\(-?\d+\)|\blevel: \d/g
/** The element was found and stayed on the screen. */
const STAYED = /locator resolved to (?![^]*detached from the DOM, retrying)/

function classifyError(text: string): FailureKind {
  const message = stripVTControlCharacters(text)
  const isMissing = message.includes(NOT_FOUND)
  const isWait = TIMEOUT.test(message)
    ? !WAIT_UNTIL_GONE.test(message)
    : WAITING_ASSERTION.test(message) && (isMissing || NOT_READY.test(message))
  if (!isWait) return 'fault'
  const [, locator = ''] = message.match(LOCATOR) ?? []
  // If "HK$5,000" isn't found, the screen may show a wrong amount such as "HK$4,000".
  const hasNumber = /\d/.test(locator.replace(INVISIBLE_DIGITS, ''))
  return hasNumber && (isMissing || !STAYED.test(message)) ? 'doubt' : 'wait'
}

/**
 * Returns the worst kind among the errors of a failed test. `fault` is worse than `doubt`, and `doubt` is worse than
 * `wait`. Without errors, returns `fault`.
 */
export function classifyErrors(errors: { message?: string }[]): FailureKind {
  const kinds = errors.map(({ message = '' }) => classifyError(message))
  if (!kinds.length || kinds.includes('fault')) return 'fault'
  return kinds.includes('doubt') ? 'doubt' : 'wait'
}
