import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { classifyErrors } from './failureKind'

/** Playwright's error messages, each after its expected kind and a description. "&" separates errors of one test. */
const messages = readFileSync(join(__dirname, 'testing/messages.txt'), 'utf8')
const failures = messages
  .split(/^# /m)
  .slice(1)
  .map(text => {
    const [title = '', ...lines] = text.trimEnd().split('\n')
    return { title, errors: lines.join('\n').split('\n&\n') }
  })

test.each(failures)('$title', ({ title, errors }) => {
  expect(classifyErrors(errors.map(message => ({ message })))).toBe(title.split(':')[0])
})

test('only a test that did nothing but time out is repeated, once', () => {
  const folder = mkdtempSync(join(tmpdir(), 'tallyra-failures-'))
  const options = ['--config=scripts/testing', '--reporter=scripts/retryTimeouts.ts,json', `--output=${folder}`]
  const command = [require.resolve('@playwright/test/cli'), 'test', ...options]
  // Playwright refuses to run inside Jest.
  const env = { ...process.env, JEST_WORKER_ID: undefined }
  const { stdout } = spawnSync(process.execPath, command, { cwd: join(__dirname, '..'), env, encoding: 'utf8' })
  rmSync(folder, { recursive: true })

  type Spec = { title: string; tests: { status: string; results: object[] }[] }
  const specs: Spec[] = JSON.parse(stdout).suites[0].specs
  expect(specs.map(({ title, tests: [run] }) => [title, run?.status, run?.results.length])).toEqual([
    ['times out once', 'flaky', 2],
    ['times out twice', 'unexpected', 2],
    ['times out and finds a fault', 'unexpected', 1],
    ['finds another text', 'unexpected', 1],
    ['misses a number', 'unexpected', 1],
  ])
})
