import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter'
import { classifyErrors } from './failureKind'

/** If more tests time out, the cause isn't a race, and each retry may take minutes. */
const MAX_RETRIES = 10

/**
 * A Playwright reporter that repeats a failed test once if it only waited in vain (`wait` in `failureKind.ts`). It
 * repeats at most ten tests, and none that exceeded its own time limit.
 *
 * It must be the first reporter. Otherwise the others show the failure as final. Setting `test.retries` works because
 * Playwright reads it after it has called the reporters.
 */
export default class RetryTimeouts implements Reporter {
  private retries = 0

  onTestEnd(test: TestCase, result: TestResult) {
    if (result.status !== 'failed' || result.retry > 0) return
    const kind = classifyErrors(result.errors)
    if (kind === 'wait' && this.retries < MAX_RETRIES) {
      this.retries++
      test.retries = 1
    } else if (kind === 'wait') {
      result.errors.push({
        message: `Not repeated: ${MAX_RETRIES} other tests have timed out too, so this is no race.`,
      })
    } else if (kind === 'doubt') {
      result.errors.push({
        message: 'Not repeated: the test looked for a number, and the screen may have shown another one.',
      })
    }
  }
}
