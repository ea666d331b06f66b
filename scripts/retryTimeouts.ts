import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter'
import { classifyErrors } from './failureKind'

/** More journeys than these don't race: something is broken. And each may take minutes to fail again. */
const MAX_RETRIES = 10

/**
 * Lets a journey that only waited in vain run once more. Playwright reads how many tries a test has after it has told
 * its reporters of a failure, so this one must come first.
 */
export default class RetryTimeouts implements Reporter {
  private given = 0

  onTestEnd(test: TestCase, result: TestResult) {
    if (result.status !== 'failed' || result.retry > 0) return
    const verdict = classifyErrors(result.errors)
    if (verdict === 'wait' && this.given < MAX_RETRIES) {
      this.given++
      test.retries = 1
    } else if (verdict === 'wait') {
      result.errors.push({
        message: `No second try: ${MAX_RETRIES} others have waited in vain, which is no race any more.`,
      })
    } else if (verdict === 'doubt') {
      result.errors.push({ message: 'No second try: it looked for a figure, and another may have stood there.' })
    }
  }
}
