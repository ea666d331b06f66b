// What people feel, each beside a yardstick of the same run. It prints ratios and never fails a build.
import { chromium } from '@playwright/test'
import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { bundle, EXPORT_SETTINGS, installPackages, run } from './install.mjs'

const SLOWDOWN = 4
const ROUNDS = 5
const work = mkdtempSync(join(tmpdir(), 'tallyra-bench-'))

/** An app of the same kind that shows one word, built and served the same way. */
function bundleEmptyApp() {
  const folder = join(work, 'empty')
  mkdirSync(folder)
  const files = {
    'package.json': '{ "name": "empty", "main": "index.js" }',
    'app.json': '{ "expo": { "name": "Empty", "slug": "empty", "web": { "bundler": "metro", "output": "single" } } }',
    'index.js': `import { registerRootComponent } from 'expo'
import { Text } from 'react-native'
registerRootComponent(() => <Text>Ready</Text>)`,
  }
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text)
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
  const output = join(work, 'empty-web')
  run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', output], EXPORT_SETTINGS, folder)
  return output
}

async function serve(folder, port) {
  const env = { ...process.env, APP_FOLDER: folder, PORT: String(port) }
  const server = spawn('npx', ['tsx', 'gateway/main.ts'], { env, detached: true })
  await new Promise(done => server.stdout.once('data', done))
  return { address: `http://localhost:${port}`, stop: () => process.kill(-server.pid) }
}

const median = numbers => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)]
const ratio = (a, b) => `${(a / b).toFixed(1)} times`

async function openPage(browser) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  return { page, devtools: await page.context().newCDPSession(page) }
}

/** From opening to the moment in which the thing that people came for can be pressed; and the script it took. */
async function measureStart(browser, address, isUsable, prepare) {
  const { page, devtools } = await openPage(browser)
  if (prepare) await prepare(page)
  await page.goto(address)
  await isUsable(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })

  let script = 0
  const bodies = []
  page.on('response', reply => reply.url().endsWith('.js') && bodies.push(reply.body()))
  const times = []
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now()
    await page.reload({ waitUntil: 'commit' })
    await isUsable(page)
    times.push(performance.now() - start)
    if (round === 0) script = (await Promise.all(bodies)).reduce((sum, body) => sum + gzipSync(body).length, 0)
  }
  await page.context().close()
  return { time: median(times), script }
}

const home = page => page.getByRole('button', { name: /立即申請|apply now/i }).first().click({ trial: true, timeout: 60_000 })
const begin = page => page.addInitScript(() => localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE'))

/** How many fields are drawn again for one letter, in a form of ten fields and in one of two. */
async function measureRedraws(browser, address, sample) {
  const { page } = await openPage(browser)
  await page.goto(`${address}/kit/forms/${sample}?lang=en`)
  const drawn = async () => Number(/Drawn (\d+)/.exec(await page.getByTestId('redraws').innerText())[1])
  const field = page.getByRole('textbox').first()
  await field.pressSequentially('ab')
  const before = await drawn()
  await field.pressSequentially('cdefg')
  const after = await drawn()
  await page.context().close()
  return (after - before) / 5
}

async function measurePause(browser, address, button) {
  const { page } = await openPage(browser)
  await page.goto(`${address}/kit/transfers?lang=en`)
  await page.getByRole('button', { name: button }).click()
  const result = page.getByText(/\d+ ms$/)
  await result.waitFor({ timeout: 60_000 })
  const pause = Number(/(\d+) ms/.exec(await result.innerText())[1])
  await page.context().close()
  return pause
}

/** What stays in memory after a walk through the menu's screens and back. */
async function measureMemory(browser, address) {
  const { page, devtools } = await openPage(browser)
  await begin(page)
  await page.goto(address)
  await home(page)
  const used = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize
  }
  const walk = async () => {
    for (const screen of ['ContactUs', 'AppInfoAndPolicy', 'TnC', 'LoanRequest', 'HKIDInfo', 'Residential', 'Preview']) {
      await page.evaluate(ovfScreen => window.phone.tapMessage({ data: { ovfScreen } }), screen)
      await page.getByRole('button', { name: /^(Back|Close|返回|關閉)$/ }).first().click()
    }
  }
  await walk()
  const before = await used()
  for (let round = 0; round < 3; round++) await walk()
  const after = await used()
  await page.context().close()
  return { before, after }
}

installPackages()
bundle('web')
const empty = await serve(bundleEmptyApp(), 4191)
const app = await serve('dist/web', 4192)
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })

const yardstick = await measureStart(browser, empty.address, page => page.getByText('Ready').waitFor())
const start = await measureStart(browser, app.address, home, begin)
const redraws = [await measureRedraws(browser, app.address, 0), await measureRedraws(browser, app.address, 1)]
const pauses = [await measurePause(browser, app.address, 'Upload 5 MB'), await measurePause(browser, app.address, 'Download a document')]
const memory = await measureMemory(browser, app.address)

const kB = bytes => `${Math.round(bytes / 1024)} kB`
console.log(`
Second start to a usable home, slowed ${SLOWDOWN} times: ${Math.round(start.time)} ms; an empty app ${Math.round(yardstick.time)} ms: ${ratio(start.time, yardstick.time)}
Script for it, compressed: ${kB(start.script)}; an empty app ${kB(yardstick.script)}: ${ratio(start.script, yardstick.script)}
Fields drawn again for one letter: ${redraws[0]} in a form of ten, ${redraws[1]} in a form of two
Longest pause of the screen: ${pauses[0]} ms while 5 MB go out, ${pauses[1]} ms while a document comes in
Memory after three more walks through the screens: ${kB(memory.after)}, from ${kB(memory.before)}: ${ratio(memory.after, memory.before)}`)

await browser.close()
empty.stop()
app.stop()
rmSync(work, { recursive: true, force: true })
