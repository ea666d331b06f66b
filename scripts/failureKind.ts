import { stripVTControlCharacters } from 'node:util'

/** A wait was for something that didn't come or took no press. In doubt, something else may have come in its place. */
export type FailureKind = 'wait' | 'doubt' | 'fault'

const STEP =
  /^\w*Error: (locator\.\w+|page\.(goto|reload|goBack|waitFor(Event|Request|Response))|apiRequestContext\.\w+): Timeout \d+ms exceeded/
/** Without "not" or another wish in the brackets. */
const EXPECTATION = /^Error: expect\(locator\)\.toBe(Visible|Attached|InViewport|Enabled)\(\) failed\n/
const NOT_FOUND = 'Error: element(s) not found'
const NOT_READY = /^Received: +(hidden|disabled|viewport ratio 0)$/m
/** Something is there that shouldn't be. */
const WAIT_FOR_END = /^ *- waiting for .* to be (hidden|detached)$/m

const SOUGHT = /^(?:Locator:| *- waiting for) +(.*)/m
/** Digits that nobody sees. */
const PLACE_OR_LEVEL = /\.nth\(-?\d+\)|\blevel: \d/g
/** Found, and not lost again. */
const STAYED = /locator resolved to (?![^]*detached from the DOM, retrying)/

function classifyError(text: string): FailureKind {
  const message = stripVTControlCharacters(text)
  const isMissing = message.includes(NOT_FOUND)
  const isWait = STEP.test(message)
    ? !WAIT_FOR_END.test(message)
    : EXPECTATION.test(message) && (isMissing || NOT_READY.test(message))
  if (!isWait) return 'fault'
  const [, sought = ''] = message.match(SOUGHT) ?? []
  // Whoever finds no "HK$5,000" may stand before "HK$4,000".
  const isFigure = /\d/.test(sought.replace(PLACE_OR_LEVEL, ''))
  return isFigure && (isMissing || !STAYED.test(message)) ? 'doubt' : 'wait'
}

/** Of all that a journey's try told when it failed. What isn't known is a fault. */
export function classifyErrors(errors: { message?: string }[]): FailureKind {
  const verdicts = errors.map(({ message = '' }) => classifyError(message))
  if (!verdicts.length || verdicts.includes('fault')) return 'fault'
  return verdicts.includes('doubt') ? 'doubt' : 'wait'
}
