import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { classifyErrors } from './failureKind'

/** What Playwright said of failed tries, each under its verdict and what it met. A "&" stands between two errors. */
const messages = readFileSync(join(__dirname, 'testing/messages.txt'), 'utf8')
const tries = messages
  .split(/^# /m)
  .slice(1)
  .map(text => {
    const [title = '', ...lines] = text.trimEnd().split('\n')
    return { title, errors: lines.join('\n').split('\n&\n') }
  })

test.each(tries)('$title', ({ title, errors }) => {
  expect(classifyErrors(errors.map(message => ({ message })))).toBe(title.split(':')[0])
})

test('only a journey that merely waited runs once more', () => {
  const folder = mkdtempSync(join(tmpdir(), 'tallyra-tries-'))
  const options = ['--config=scripts/testing', '--reporter=scripts/retryTimeouts.ts,json', `--output=${folder}`]
  const command = [require.resolve('@playwright/test/cli'), 'test', ...options]
  // Inside Jest, Playwright refuses to run.
  const env = { ...process.env, JEST_WORKER_ID: undefined }
  const { stdout } = spawnSync(process.execPath, command, { cwd: join(__dirname, '..'), env, encoding: 'utf8' })
  rmSync(folder, { recursive: true })

  type Spec = { title: string; tests: { status: string; results: object[] }[] }
  const specs: Spec[] = JSON.parse(stdout).suites[0].specs
  expect(specs.map(({ title, tests: [run] }) => [title, run?.status, run?.results.length])).toEqual([
    ['waits in vain', 'flaky', 2],
    ['waits in vain again', 'unexpected', 2],
    ['waits in vain and finds a fault', 'unexpected', 1],
    ['finds something else', 'unexpected', 1],
    ['misses a figure', 'unexpected', 1],
  ])
})
