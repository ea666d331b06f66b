// Everything that must hold before a change lands: types, lint, style, unit tests, the three bundles, the native projects
// and the journeys in Chromium. Steps of one stage run side by side; what a step prints is shown when it ends.
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { installPackages, run } from './install.mjs'

const total = { passed: 0, failed: 0 }
const reports = mkdtempSync(join(tmpdir(), 'tallyra-test-'))

function step(name, command, args, { env = {}, cwd = process.cwd(), count } = {}) {
  const start = Date.now()
  return new Promise(resolve => {
    const child = spawn(command, args, { cwd, env: { ...process.env, CI: '1', ...env } })
    let output = ''
    child.stdout.on('data', text => (output += text))
    child.stderr.on('data', text => (output += text))
    child.on('close', code => {
      // A runner that reports no failure but ends badly has failed all the same.
      const result = (count && readCount(count)) ?? { passed: code === 0 ? 1 : 0, failed: 0 }
      if (code !== 0 && result.failed === 0) result.failed = 1
      total.passed += result.passed
      total.failed += result.failed
      console.log(`\n== ${name}: ${code === 0 ? 'good' : 'FAILED'} (${((Date.now() - start) / 1000).toFixed(1)} s)`)
      console.log(output.trim())
      resolve(code === 0)
    })
  })
}

function readCount({ file, read }) {
  try {
    return read(JSON.parse(readFileSync(file, 'utf8')))
  } catch {
    return undefined
  }
}

function jest(name, file, ...options) {
  const report = join(reports, file)
  return step(name, 'npx', ['jest', '--json', `--outputFile=${report}`, ...options], {
    count: {
      file: report,
      read: r => ({ passed: r.numPassedTests, failed: r.numFailedTests + r.numRuntimeErrorTestSuites }),
    },
  })
}
const unit = () => jest('unit tests', 'unit.json')

/** What phones and their systems read of the app before any of its code runs. */
const nativeProjects = () =>
  jest('native projects', 'native.json', '--config', JSON.stringify({ testMatch: ['<rootDir>/scripts/*.test.ts'] }))

const journeyReport = join(reports, 'journeys.json')
const journeys = () =>
  step('journeys', 'npx', ['playwright', 'test', '--reporter=line,json'], {
    env: { PLAYWRIGHT_JSON_OUTPUT_NAME: journeyReport },
    count: {
      file: journeyReport,
      read: r => ({ passed: r.stats.expected, failed: r.stats.unexpected + r.stats.flaky }),
    },
  })

const bundle = platform => step(`${platform} bundle`, 'node', ['scripts/bundle.mjs', platform])

/** Debian's packages that the journeys need and the machine lacks: the browser, and letters for what it shows. */
function installChromium() {
  if (existsSync(process.env.CHROMIUM ?? '/usr/bin/chromium')) return
  const root = process.getuid?.() === 0
  if (!root && spawnSync('sudo', ['-n', 'true']).status !== 0) {
    console.error('The journeys need Chromium: install it, or name it in the setting CHROMIUM.')
    process.exit(1)
  }
  const apt = (...args) =>
    run(root ? 'apt-get' : 'sudo', root ? args : ['apt-get', ...args], { DEBIAN_FRONTEND: 'noninteractive' })
  apt('update', '-q')
  apt('install', '-yq', '--no-install-recommends', 'chromium', 'fonts-noto-cjk', 'fonts-noto-color-emoji')
}

installPackages()
installChromium()
await Promise.all([
  step('types', 'npx', ['tsc', '--noEmit']),
  step('lint', 'npx', ['eslint', '.']),
  step('style', 'npx', ['prettier', '--check', '--log-level', 'warn', '.']),
  bundle('web').then(built => built && journeys()),
])
await Promise.all([unit(), bundle('android'), bundle('ios'), nativeProjects()])

rmSync(reports, { recursive: true, force: true })
console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exit(total.failed > 0 ? 1 : 0)
