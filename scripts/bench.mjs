// Measures start, script size, rendering, pauses and memory in the browser, and compares most values with a reference
// from the same run. Prints the results; it never fails a build.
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

/** Builds a minimal app that shows one word, as a reference for start time and script size. */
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
  for (const [name, content] of Object.entries(files)) writeFileSync(join(folder, name), content)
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

/** Runs in the page. Records when the element that contains `text` is drawn, and when nothing covers it any more. */
function watch({ selector, text }) {
  const times = (window.startTimes = {})
  const look = () => {
    const element = [...document.querySelectorAll(selector)].find(({ textContent }) => textContent.includes(text))
    if (element) {
      times.drawn ??= performance.now()
      const { x, y, width, height } = element.getBoundingClientRect()
      if (element.contains(document.elementFromPoint(x + width / 2, y + height / 2))) times.usable = performance.now()
    }
    if (!times.usable) requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

/**
 * Measures the start in milliseconds until the given element is drawn and until it is usable, and the size of the
 * compressed scripts in bytes. `prepare` runs before the page is opened.
 */
async function measureStart(browser, address, element, prepare) {
  const { page, devtools } = await openPage(browser)
  if (prepare) await prepare(page)
  await page.addInitScript(watch, element)
  const start = async () =>
    (await page.waitForFunction(() => window.startTimes.usable && window.startTimes)).jsonValue()
  const files = []
  page.on('response', reply => reply.url().endsWith('.js') && files.push(reply))
  await page.goto(address)
  await start()
  const bodies = await Promise.all(files.map(file => file.body()))
  const script = bodies.reduce((sum, body) => sum + gzipSync(body).length, 0)

  // Visits the page twice first, so that the browser's caches are filled as for a returning user.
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

const waitForHome = page =>
  page
    .getByRole('button', { name: /立即申請|apply now/i })
    .first()
    .click({ trial: true, timeout: 60_000 })
const skipIntroduction = page => page.addInitScript(() => localStorage.setItem('STORAGE_FIRST_TIME_LOAD_TNC', 'TRUE'))

/** Returns how many fields are rendered again for each typed character. */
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

/** Runs in the page. Records when the user presses, and when the heading with this text is drawn. */
function watchStep(text) {
  const times = (window.stepTimes = {})
  addEventListener('click', () => (times.pressed = performance.now()), { capture: true, once: true })
  const look = () => {
    const headings = [...document.querySelectorAll('[role=heading]')]
    if (headings.some(heading => heading.textContent === text && heading.checkVisibility())) {
      times.drawn = performance.now()
    } else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

const EXPENSES = { expense: { values: { repaymentExpenses: 0, essentialLiving: 8000 } } }

/**
 * Measures the time from a press on Continue until the application's longest step is drawn, and the same for a simple
 * screen.
 */
async function measureSteps(browser, address) {
  const { page, devtools } = await openPage(browser)
  await skipIntroduction(page)
  await page.addInitScript(() => localStorage.setItem('STORAGE_LANGUAGE', 'en'))
  await page.goto(address)
  await waitForHome(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const open = shortcut =>
    page.evaluate(wanted => {
      window.stepTimes = Object.assign(window.stepTimes ?? {}, { pressed: performance.now() })
      window.phone.takeShortcut(wanted)
    }, shortcut)
  const measure = async (heading, trigger) => {
    await page.evaluate(watchStep, heading)
    await trigger()
    const { pressed, drawn } = await (
      await page.waitForFunction(() => window.stepTimes.drawn && window.stepTimes)
    ).jsonValue()
    await page.waitForTimeout(PAUSE_MS)
    return drawn - pressed
  }
  const times = { step: [], plain: [] }
  // The first round is slower and not counted, because it loads the code.
  for (let round = 0; round <= ROUNDS; round++) {
    await open({ screen: 'Expense', forms: EXPENSES })
    const next = page.getByRole('button', { name: 'Continue' })
    await next.click({ trial: true })
    await page.waitForTimeout(PAUSE_MS)
    times.step[round] = await measure('Residential Information', () => next.click())
    // The gateway refuses the step, because no one-time password was requested. The alert leads back to the home
    // screen.
    await page.getByRole('button', { name: 'OK', exact: true }).click()
    await waitForHome(page)
    times.plain[round] = await measure('App Info. and Policy', () => open({ screen: 'AppInfoAndPolicy' }))
  }
  await page.context().close()
  return { step: median(times.step.slice(1)), plain: median(times.plain.slice(1)) }
}

/** Runs in the page. Records when the user presses, and when another button with this name can be pressed. */
function watchPress(name) {
  const times = (window.pressTimes = {})
  let pressed
  const note = ({ target }) => {
    times.pressed = performance.now()
    pressed = target.closest('[role=button]')
  }
  addEventListener('click', note, { capture: true, once: true })
  const isPressable = button => {
    const { x, y, width, height } = button.getBoundingClientRect()
    const isReached = button.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    return isReached && button !== pressed
  }
  const look = () => {
    const buttons = [...document.querySelectorAll(`[role=button][aria-label="${name}"]`)]
    if (pressed && buttons.some(isPressable)) times.accepted = performance.now()
    else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

const DOCUMENTS = { documentSubmissionForm: { values: { branchAndRefNo: { referenceNumber: 'A1' } } } }

/**
 * Measures how long it takes after a press until the next screen (`page`) and a dialog (`stay`, `quit`) accept a press.
 * The dialog's button `quit` discards data.
 */
async function measurePresses(browser, address) {
  const { page } = await openPage(browser)
  await skipIntroduction(page)
  await page.addInitScript(() => localStorage.setItem('STORAGE_LANGUAGE', 'en'))
  await page.goto(address)
  await waitForHome(page)
  const measure = async (press, next) => {
    await page.waitForTimeout(PAUSE_MS)
    await page.evaluate(watchPress, next)
    await page.getByRole('button', { name: press, exact: true }).last().click()
    const times = await page.waitForFunction(() => window.pressTimes.accepted && window.pressTimes)
    const { pressed, accepted } = await times.jsonValue()
    return accepted - pressed
  }
  const times = { page: [], stay: [], quit: [] }
  // The first round is slower and not counted, because it loads the code.
  for (let round = 0; round <= ROUNDS; round++) {
    await page.evaluate(forms => window.phone.takeShortcut({ screen: 'DocumentSubmission', forms }), DOCUMENTS)
    // The list of branches opens automatically.
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
    times.page[round] = await measure('Continue', 'Continue')
    times.stay[round] = await measure('Close', 'Not now')
    await page.getByRole('button', { name: 'Not now' }).click()
    times.quit[round] = await measure('Close', 'Yes, I want to quit')
    await page.getByRole('button', { name: 'Yes, I want to quit' }).click()
    await waitForHome(page)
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

/** Measures the used memory in bytes before and after opening several screens three times. */
async function measureMemory(browser, address) {
  const { page, devtools } = await openPage(browser)
  await skipIntroduction(page)
  await page.goto(address)
  await waitForHome(page)
  const used = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize
  }
  const openScreens = async () => {
    for (const screen of ['ContactUs', 'AppInfoAndPolicy', 'MGMProgram', 'Notification']) {
      await page.evaluate(ovfScreen => window.phone.tapMessage({ data: { ovfScreen } }), screen)
      await page
        .getByRole('button', { name: /^(Back|Close|返回|關閉)$/ })
        .first()
        .click()
    }
  }
  await openScreens()
  const before = await used()
  for (let round = 0; round < 3; round++) await openScreens()
  const after = await used()
  await page.context().close()
  return { before, after }
}

installPackages()
buildBundle('web')
const empty = await serve(bundleEmptyApp())
const app = await serve('dist/web')
const browser = await chromium.launch({ executablePath: findTestBrowser() })

const reference = await measureStart(browser, empty.address, { selector: '#root div', text: 'Ready' })
// The home screen is drawn behind the splash screen, which closes 300 ms after the content has loaded.
const start = await measureStart(
  browser,
  app.address,
  { selector: '[role=button]', text: '立即申請' },
  skipIntroduction,
)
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
Repeated start on a processor slowed ${SLOWDOWN} times: the home screen is drawn after ${Math.round(start.drawn)} ms; a minimal app after ${Math.round(reference.drawn)} ms: ${ratio(start.drawn, reference.drawn)}
It can be used, with its content and after the splash screen, after ${Math.round(start.usable)} ms: ${ratio(start.usable, reference.usable)}
Compressed scripts: ${kB(start.script)}; a minimal app ${kB(reference.script)}: ${ratio(start.script, reference.script)}
From Continue to the longest step, also slowed: ${Math.round(steps.step)} ms; to a simple screen ${Math.round(steps.plain)} ms: ${ratio(steps.step, steps.plain)}
From a press until the next screen accepts one: ${Math.round(presses.page)} ms; a dialog ${Math.round(presses.stay)} ms, the dialog's button that discards data ${Math.round(presses.quit)} ms: ${ratio(presses.page, presses.quit)}
Fields rendered again for each typed character: ${redraws[0]} in a form of ten, ${redraws[1]} in a form of two
Longest time without a new frame: ${pauses[0]} ms while 5 MB are uploaded, ${pauses[1]} ms while a document is downloaded
Memory after opening several screens three more times: ${kB(memory.after)}, from ${kB(memory.before)}: ${ratio(memory.after, memory.before)}`)

await browser.close()
empty.stop()
app.stop()
rmSync(work, { recursive: true, force: true })
