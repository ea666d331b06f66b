import { randomUUID } from 'node:crypto'
import { expect, test as base, type Locator, type Page } from '@playwright/test'
import type { RouteName } from '../../src/core/tables/routes'
import type { PhoneConditions } from '../../src/platform/simulatedPhone'
import { createLenderControl, type Lender } from './lender'
import { failOnHiddenErrors } from './hiddenErrors'
import { openAccountArea, openApplicationStep } from './shortcuts'

export { expect, type Locator, type Page } from '@playwright/test'

type StartOptions = Partial<PhoneConditions> & {
  language?: 'en' | 'tc'
  /** The app has never run on this phone. It starts in Chinese, with the terms of use, and ignores `language`. */
  isNew?: boolean
}

type Fixtures = {
  /** Each test has a phone of its own, so that many can run at the same time. */
  deviceId: string
  /** Opens the app. After a second call or a reload, the app finds what it has stored on the phone. */
  start: (start?: StartOptions) => Promise<void>
  /** Controls the local gateway for the phone of this test. */
  lender: Lender
  /** Logs in as one of the lender's customers in the README, without the login form, and opens the account area. */
  logIn: (username: string) => Promise<void>
  /** Opens a step of the application. All forms before it are filled in. `forms` replaces or adds forms by name. */
  resumeAt: (step: RouteName, forms?: Record<string, object>) => Promise<void>
  /** Allows replies with an error status to requests whose address contains this text. Others usually fail the test. */
  expectFailure: (path: string) => void
  /** The texts that `expectFailure` was called with. */
  expectedFailures: string[]
  /** Runs for every test, see `failOnHiddenErrors`. */
  hiddenErrors: void
}

/** `PHONE_LATE=300` delays each access to the phone's storage by 300 milliseconds, to find race conditions. */
const memoryDelay = Number(process.env.PHONE_LATE ?? 0)

/** Playwright's `test` for the app. It also fails on errors that no assertion notices: see `failOnHiddenErrors`. */
export const test = base.extend<Fixtures>({
  deviceId: ({}, provide) => provide(randomUUID()),
  /** Requests for pictures and documents don't name the phone, but the gateway must know whose they are. */
  extraHTTPHeaders: ({ deviceId }, provide) => provide({ 'X-DEVICE-ID': deviceId }),
  start: ({ page, deviceId }, provide) =>
    provide(async ({ language = 'en', isNew = false, device = 'ios-phone', ...conditions } = {}) => {
      if (!isNew) await page.addInitScript(markAsVisited, language)
      const phone = encodeURIComponent(JSON.stringify({ deviceId, memoryDelay, ...conditions }))
      await page.goto(`/?device=${device}&phone=${phone}`)
    }),
  lender: ({ request, expectFailure }, provide) => provide(createLenderControl(request, expectFailure)),
  logIn: ({ page, lender, deviceId }, provide) =>
    provide(username => openAccountArea(page, lender, deviceId, username)),
  resumeAt: ({ page, lender }, provide) => provide((step, forms) => openApplicationStep(page, lender, step, forms)),
  expectedFailures: ({}, provide) => provide([]),
  expectFailure: ({ expectedFailures }, provide) => provide(path => void expectedFailures.push(path)),
  hiddenErrors: [
    ({ context, expectedFailures }, provide) => failOnHiddenErrors(context, expectedFailures, provide),
    { auto: true },
  ],
})

function markAsVisited(language: string) {
  // Leaves out web pages of others that the app shows.
  if (top !== self) return
  localStorage.STORAGE_FIRST_TIME_LOAD_TNC ??= 'TRUE'
  localStorage.STORAGE_LANGUAGE ??= language
  localStorage.ZOLVA_TUTORIAL ??= 'TRUE'
  localStorage.ACCOUNT_SETTING_TUTORIAL ??= 'TRUE'
  localStorage.REPAYMENT_TUTORIAL ??= 'TRUE'
}

/**
 * Defines the same tests twice: for a phone in Hong Kong's time zone, and for one in UTC. Use it for screens that show
 * or compare dates.
 */
export function inBothTimeZones(defineTests: (timezoneId: string) => void) {
  for (const timezoneId of ['Asia/Hong_Kong', 'UTC']) {
    test.describe(timezoneId, () => {
      test.use({ timezoneId })
      defineTests(timezoneId)
    })
  }
}

/** Returns the button with exactly this name. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/** Returns the first heading that contains this text. Often the screen's title and a text beneath it are the same. */
export const heading = (page: Page, name: string) => page.getByRole('heading', { name }).first()

/**
 * Waits until the transition between two screens has ended. Until then the app ignores presses. People are slower than
 * that, but tests aren't.
 */
export const waitForTransition = (page: Page) => expect(page.locator('#held-touches')).toBeHidden()

/**
 * Types a word into the focused field with an input method, such as one for Chinese. `steps` are the letters that the
 * field shows after each key, such as `['d', 'da']`. In the end `word` replaces them.
 */
export async function typeWithInputMethod(page: Page, steps: string[], word: string) {
  const session = await page.context().newCDPSession(page)
  for (const text of steps) {
    await session.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  }
  await session.send('Input.insertText', { text: word })
}

/**
 * Presses `target`, and presses it again until `next` is visible. Use it for a button that the test has just pressed:
 * buttons ignore a second press for one second.
 */
export async function pressUntilVisible(target: Locator, next: Locator) {
  let presses = 0
  await expect(async () => {
    // A slow response may have removed the button by now.
    if (!presses || !(await next.isVisible())) {
      await target.click({ timeout: presses ? 1000 : 15_000 })
      presses++
    }
    await expect(next).toBeVisible({ timeout: 1000 })
  }).toPass()
  // The last press may have hit the same button on the next screen, which then ignores presses for one second.
  if (presses > 1) await target.page().waitForTimeout(1000)
}

/**
 * Selects one row in each of several lists, where each selection opens the next list. Doesn't open the first list.
 * `names` are the labels of the rows, in order.
 */
export async function selectFromLists(page: Page, ...names: string[]) {
  for (const name of names) {
    const row = page.getByRole('radio', { name, exact: true })
    await expect(row).toBeVisible()
    await expect(async () => {
      // For one second, a new list ignores presses at the place of the last press.
      if (await row.isVisible()) await row.click({ timeout: 1000 })
      await expect(row).toBeHidden({ timeout: 1000 })
    }).toPass()
  }
}

/**
 * Taps the middle of `target` several times, every `gap` milliseconds. Before the first tap, waits until `target` can
 * be pressed. Doesn't wait for the page between the taps, which would make the gaps longer.
 */
export async function tapRepeatedly(page: Page, target: Locator, { times, gap }: { times: number; gap: number }) {
  await target.click({ trial: true })
  const { x, y, width, height } = (await target.boundingBox())!
  const place = { x: x + width / 2, y: y + height / 2, button: 'left', clickCount: 1 } as const
  const finger = await page.context().newCDPSession(page)
  const touches: Promise<unknown>[] = []
  const start = performance.now()
  for (let taps = 1; taps <= times; taps++) {
    for (const type of ['mousePressed', 'mouseReleased'] as const)
      touches.push(finger.send('Input.dispatchMouseEvent', { type, ...place }))
    // A slow tap doesn't delay the next one.
    await page.waitForTimeout(Math.max(0, start + taps * gap - performance.now()))
  }
  await Promise.all(touches)
}

/** Returns a button that only the home screen has. */
export const getHomeButton = (page: Page) => page.getByRole('button', { name: /^Zolva ?(account|戶口)$/ })
/** Waits until the home screen is open, and no splash or alert covers it. */
export const waitForHome = (page: Page) => getHomeButton(page).click({ trial: true })

/**
 * Calls `goHome`, which must open the home screen, and waits until the gateway has sent the status of the application.
 * Until then, the home screen's button for the application ignores presses. Times out if the home screen requests no
 * status, for example because no application was sent from this phone.
 */
export async function goHomeAndWaitForStatus(page: Page, goHome: () => Promise<unknown>) {
  const request = page.waitForRequest(/getCurrentStage$/)
  await goHome()
  await (await request).response()
}

/**
 * From now on, presses the button with this label whenever it is visible. Use it to close alerts that may appear at any
 * time. Fails if two such buttons are visible. The test can't press the button itself any more.
 * The press happens just before the next action of the test, or before the next assertion that waits.
 */
export const pressWheneverVisible = (page: Page, label = 'OK') =>
  page.addLocatorHandler(button(page, label), alert => alert.click(), { noWaitAfter: true })

/**
 * Taps a push notification that names a screen. `routeKey` is the screen's key in `ROUTES`. Some screens can't be
 * opened this way, and others only after a login. To open any screen, use `openScreen`.
 */
export const openScreenByNotification = (page: Page, routeKey: string) =>
  page.evaluate(ovfScreen => phone.tapMessage({ data: { ovfScreen } }), routeKey)

/**
 * Opens any screen by the name of its route, also one that links and notifications can't open. Neither logs in nor
 * fills in forms.
 */
export const openScreen = (page: Page, screen: RouteName) =>
  page.evaluate(screen => phone.takeShortcut({ screen }), screen)

/**
 * Moves the app to the background, sets its clock forward by this many minutes, and returns to the app at once. Timers
 * don't count these minutes.
 */
export async function leaveAppFor(page: Page, minutes: number) {
  await page.evaluate(() => phone.leaveApp())
  await page.clock.setSystemTime(await page.evaluate(minutes => Date.now() + minutes * 60_000, minutes))
  await page.evaluate(() => phone.returnToApp())
}

/**
 * Like `leaveAppFor`, but the phone finds no network at the return. Closes the alert about that. The phone reports that
 * it is offline until `phone.set({ online: true })`, but requests still succeed.
 */
export async function leaveAppAndReturnOffline(page: Page, minutes: number) {
  await page.evaluate(() => {
    phone.leaveApp()
    phone.set({ online: false })
  })
  await leaveAppFor(page, minutes)
  await button(page, 'OK').click()
  // While the alert closes, it covers the screen.
  await expect(page.locator('[role=alertdialog]')).toHaveCount(0)
  await waitForTransition(page)
}

/**
 * Lets `page.clock` control the time in the page. Time still passes by itself until the test pauses the clock. Call
 * this function before the app starts.
 * The timeouts of requests follow `page.clock` too. With `path`, only requests whose address contains it can time out.
 */
export async function installPageClock(page: Page, path = '') {
  await page.clock.install()
  // Browsers measure the timeout of a request by a clock of their own.
  await page.addInitScript(path => {
    const canBeLate = new WeakSet<XMLHttpRequest>()
    const { open } = XMLHttpRequest.prototype
    XMLHttpRequest.prototype.open = function (this: XMLHttpRequest, ...call: Parameters<typeof open>) {
      if (String(call[1]).includes(path)) canBeLate.add(this)
      open.apply(this, call)
    }
    Object.defineProperty(XMLHttpRequest.prototype, 'timeout', {
      set(this: XMLHttpRequest, limit: number) {
        const end = () => {
          if (this.readyState === XMLHttpRequest.DONE) return
          this.dispatchEvent(new ProgressEvent('timeout'))
          this.abort()
        }
        if (limit && canBeLate.has(this)) setTimeout(end, limit)
      },
    })
  }, path)
}

const PDF_FILE: { name: string; mimeType: string; buffer: Buffer } = {
  name: 'a.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from('%PDF-1.4'),
}

/**
 * Presses the button `source` on the sheet for documents, which must be open already. Chooses `file` in the file picker
 * that opens. Doesn't wait for the upload.
 */
export async function chooseFile(page: Page, source = 'Document', file = PDF_FILE) {
  const chosen = page.waitForEvent('filechooser')
  await button(page, source).click()
  await (await chosen).setFiles(file)
}
