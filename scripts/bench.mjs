// What people feel, each beside a yardstick of the same run. It prints ratios and never fails a build.
import { chromium } from '@playwright/test'
import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { buildBundle, installPackages, run, WEB_BUNDLE } from './install.mjs'
import { findTestBrowser, findFreePort, gatewayCommand, packageCommand } from './machine.mjs'

const SLOWDOWN = 4
const ROUNDS = 5
const PAUSE_MS = 1000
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
  run(packageCommand('expo', 'export', '--platform', 'web', '--output-dir', output), { env: WEB_BUNDLE, cwd: folder })
  return output
}

async function serve(folder) {
  const port = await findFreePort(4191)
  const env = { ...process.env, APP_FOLDER: folder, PORT: String(port) }
  const server = spawn(...gatewayCommand(), { env })
  await new Promise(done => server.stdout.once('data', done))
  return { address: `http://localhost:${port}`, stop: () => server.kill() }
}

const median = numbers => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)]
const ratio = (a, b) => `${(a / b).toFixed(1)} times`

async function openPage(browser) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  return { page, devtools: await page.context().newCDPSession(page) }
}

/** Notes in the page when the element with these words is drawn, and when nothing covers it any more. */
function watch({ selector, words }) {
  const times = (window.startTimes = {})
  const look = () => {
    const element = [...document.querySelectorAll(selector)].find(({ textContent }) => textContent.includes(words))
    if (element) {
      times.drawn ??= performance.now()
      const { x, y, width, height } = element.getBoundingClientRect()
      if (element.contains(document.elementFromPoint(x + width / 2, y + height / 2))) times.usable = performance.now()
    }
    if (!times.usable) requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

/** From opening to the moment in which the thing that people came for is drawn, and can be used; and the script. */
async function measureStart(browser, address, thing, prepare) {
  const { page, devtools } = await openPage(browser)
  if (prepare) await prepare(page)
  await page.addInitScript(watch, thing)
  const start = async () =>
    (await page.waitForFunction(() => window.startTimes.usable && window.startTimes)).jsonValue()
  const files = []
  page.on('response', reply => reply.url().endsWith('.js') && files.push(reply))
  await page.goto(address)
  await start()
  const bodies = await Promise.all(files.map(file => file.body()))
  const script = bodies.reduce((sum, body) => sum + gzipSync(body).length, 0)

  // People come back to a page that the browser has had the time to keep.
  for (let visit = 0; visit < 2; visit++) {
    await page.waitForTimeout(PAUSE_MS)
    await page.reload()
  }
  await page.waitForTimeout(PAUSE_MS)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const times = []
  for (let round = 0; round < ROUNDS; round++) {
    await page.reload({ waitUntil: 'commit' })
    times.push(await start())
    await page.waitForTimeout(PAUSE_MS)
  }
  await page.context().close()
  return { drawn: median(times.map(time => time.drawn)), usable: median(times.map(time => time.usable)), script }
}

const home = page =>
  page
    .getByRole('button', { name: /立即申請|apply now/i })
    .first()
    .click({ trial: true, timeout: 60_000 })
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

/** Notes when somebody presses, and when the heading with these words is drawn. */
function watchStep(words) {
  const times = (window.stepTimes = {})
  addEventListener('click', () => (times.pressed = performance.now()), { capture: true, once: true })
  const look = () => {
    const headings = [...document.querySelectorAll('[role=heading]')]
    if (headings.some(heading => heading.textContent === words && heading.checkVisibility())) {
      times.drawn = performance.now()
    } else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

const EXPENSES = { expense: { values: { repaymentExpenses: 0, essentialLiving: 8000 } } }

/** From the press on Next to the first frame of the longest step; and the same for a screen that only lists links. */
async function measureSteps(browser, address) {
  const { page, devtools } = await openPage(browser)
  await begin(page)
  await page.addInitScript(() => localStorage.setItem('STORAGE_LANGUAGE', 'en'))
  await page.goto(address)
  await home(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const open = shortcut =>
    page.evaluate(wanted => {
      window.stepTimes = Object.assign(window.stepTimes ?? {}, { pressed: performance.now() })
      window.phone.takeShortcut(wanted)
    }, shortcut)
  const measure = async (words, go) => {
    await page.evaluate(watchStep, words)
    await go()
    const { pressed, drawn } = await (
      await page.waitForFunction(() => window.stepTimes.drawn && window.stepTimes)
    ).jsonValue()
    await page.waitForTimeout(PAUSE_MS)
    return drawn - pressed
  }
  const times = { step: [], plain: [] }
  // The first time the code is fetched.
  for (let round = 0; round <= ROUNDS; round++) {
    await open({ screen: 'Expense', forms: EXPENSES })
    const next = page.getByRole('button', { name: 'Continue' })
    await next.click({ trial: true })
    await page.waitForTimeout(PAUSE_MS)
    times.step[round] = await measure('Residential Information', () => next.click())
    // The lender refuses what nobody has sent a code for, and the way out leads home.
    await page.getByRole('button', { name: 'OK', exact: true }).click()
    await home(page)
    times.plain[round] = await measure('App Info. and Policy', () => open({ screen: 'AppInfoAndPolicy' }))
  }
  await page.context().close()
  return { step: median(times.step.slice(1)), plain: median(times.plain.slice(1)) }
}

/** Notes when somebody presses, and when another button with this name takes a press. */
function watchPress(name) {
  const times = (window.pressTimes = {})
  let pressed
  const note = ({ target }) => {
    times.pressed = performance.now()
    pressed = target.closest('[role=button]')
  }
  addEventListener('click', note, { capture: true, once: true })
  const takesPress = button => {
    const { x, y, width, height } = button.getBoundingClientRect()
    const isReached = button.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    return isReached && button !== pressed
  }
  const look = () => {
    const buttons = [...document.querySelectorAll(`[role=button][aria-label="${name}"]`)]
    if (pressed && buttons.some(takesPress)) times.taken = performance.now()
    else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

const DOCUMENTS = { documentSubmissionForm: { values: { branchAndRefNo: { referenceNumber: 'A1' } } } }

/** From a press to the moment when what it opens takes one: a page, and a question whose answer gives something up. */
async function measurePresses(browser, address) {
  const { page } = await openPage(browser)
  await begin(page)
  await page.addInitScript(() => localStorage.setItem('STORAGE_LANGUAGE', 'en'))
  await page.goto(address)
  await home(page)
  const measure = async (press, next) => {
    await page.waitForTimeout(PAUSE_MS)
    await page.evaluate(watchPress, next)
    await page.getByRole('button', { name: press, exact: true }).last().click()
    const times = await page.waitForFunction(() => window.pressTimes.taken && window.pressTimes)
    const { pressed, taken } = await times.jsonValue()
    return taken - pressed
  }
  const times = { page: [], stay: [], quit: [] }
  // The first time the code is fetched.
  for (let round = 0; round <= ROUNDS; round++) {
    await page.evaluate(forms => window.phone.takeShortcut({ screen: 'DocumentSubmission', forms }), DOCUMENTS)
    // The list of branches opens by itself.
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
    times.page[round] = await measure('Continue', 'Continue')
    times.stay[round] = await measure('Close', 'Not now')
    await page.getByRole('button', { name: 'Not now' }).click()
    times.quit[round] = await measure('Close', 'Yes, I want to quit')
    await page.getByRole('button', { name: 'Yes, I want to quit' }).click()
    await home(page)
  }
  await page.context().close()
  return Object.fromEntries(Object.entries(times).map(([name, all]) => [name, median(all.slice(1))]))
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
    for (const screen of ['ContactUs', 'AppInfoAndPolicy', 'MGMProgram', 'Notification']) {
      await page.evaluate(ovfScreen => window.phone.tapMessage({ data: { ovfScreen } }), screen)
      await page
        .getByRole('button', { name: /^(Back|Close|返回|關閉)$/ })
        .first()
        .click()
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
buildBundle('web')
const empty = await serve(bundleEmptyApp())
const app = await serve('dist/web')
const browser = await chromium.launch({ executablePath: findTestBrowser() })

const yardstick = await measureStart(browser, empty.address, { selector: '#root div', words: 'Ready' })
// Home is drawn behind the splash, which goes 300 ms after the content is there.
const start = await measureStart(browser, app.address, { selector: '[role=button]', words: '立即申請' }, begin)
const redraws = [await measureRedraws(browser, app.address, 0), await measureRedraws(browser, app.address, 1)]
const pauses = [
  await measurePause(browser, app.address, 'Upload 5 MB'),
  await measurePause(browser, app.address, 'Download a document'),
]
const steps = await measureSteps(browser, app.address)
const presses = await measurePresses(browser, app.address)
const memory = await measureMemory(browser, app.address)

const kB = bytes => `${Math.round(bytes / 1024)} kB`
console.log(`
A later start, slowed ${SLOWDOWN} times: home is drawn after ${Math.round(start.drawn)} ms; an empty app after ${Math.round(yardstick.drawn)} ms: ${ratio(start.drawn, yardstick.drawn)}
With the first content and the splash's pause it can be used after ${Math.round(start.usable)} ms: ${ratio(start.usable, yardstick.usable)}
Script for it, compressed: ${kB(start.script)}; an empty app ${kB(yardstick.script)}: ${ratio(start.script, yardstick.script)}
From Next to the longest step, slowed as well: ${Math.round(steps.step)} ms; to a screen with a few links ${Math.round(steps.plain)} ms: ${ratio(steps.step, steps.plain)}
From a press to the moment when the next page takes one: ${Math.round(presses.page)} ms; a question ${Math.round(presses.stay)} ms, its button that gives up ${Math.round(presses.quit)} ms: ${ratio(presses.page, presses.quit)}
Fields drawn again for one letter: ${redraws[0]} in a form of ten, ${redraws[1]} in a form of two
Longest pause of the screen: ${pauses[0]} ms while 5 MB go out, ${pauses[1]} ms while a document comes in
Memory after three more walks through the screens: ${kB(memory.after)}, from ${kB(memory.before)}: ${ratio(memory.after, memory.before)}`)

await browser.close()
empty.stop()
app.stop()
rmSync(work, { recursive: true, force: true })
