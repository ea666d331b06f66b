import { randomUUID } from 'node:crypto'
import { expect, test as base, type Locator, type Page } from '@playwright/test'
import type { RouteName } from '../../src/core/tables/routes'
import type { PhoneConditions } from '../../src/platform/pretendedPhone'
import { lenderOf, type Lender } from './lender'
import { watchForFaults } from './faults'
import { logIn, resumeAt } from './shortcuts'

export { expect, type Locator, type Page } from '@playwright/test'

type Start = Partial<PhoneConditions> & {
  language?: 'en' | 'tc'
  /** Nobody has opened the app on this phone: it begins in Chinese, with the terms of use. */
  isNew?: boolean
}

type Journey = {
  /** Each journey has a phone of its own, so that many can run side by side. */
  deviceId: string
  /** Opens the app. On a second call, and when the page is reloaded, it finds what it left on the phone. */
  start: (start?: Start) => Promise<void>
  /** The lender, as this phone meets it. */
  lender: Lender
  /** Opens the account area as one of the lender's people, by user name. The README lists them. */
  logIn: (username: string) => Promise<void>
  /** Opens a step of the application, with all forms before it filled in. Others can be given by name. */
  resumeAt: (step: RouteName, forms?: Record<string, object>) => Promise<void>
  /** Tells that calls to addresses with this text are meant to fail. */
  expectFailure: (path: string) => void
  failing: string[]
  faults: void
}

/** `PHONE_LATE=300` makes every phone slow to keep things and to find them again, by as many milliseconds. */
const memoryDelay = Number(process.env.PHONE_LATE ?? 0)

/** Every journey begins here. It fails on whatever goes wrong without anybody seeing it. */
export const test = base.extend<Journey>({
  deviceId: ({}, provide) => provide(randomUUID()),
  /** Pictures and documents are asked for without a name; the lender must know them as this phone's. */
  extraHTTPHeaders: ({ deviceId }, provide) => provide({ 'X-DEVICE-ID': deviceId }),
  start: ({ page, deviceId }, provide) =>
    provide(async ({ language = 'en', isNew = false, device = 'ios-phone', ...conditions } = {}) => {
      if (!isNew) await page.addInitScript(rememberVisit, language)
      const phone = encodeURIComponent(JSON.stringify({ deviceId, memoryDelay, ...conditions }))
      await page.goto(`/?device=${device}&phone=${phone}`)
    }),
  lender: ({ request, expectFailure }, provide) => provide(lenderOf(request, expectFailure)),
  logIn: ({ page, lender, deviceId }, provide) => provide(username => logIn(page, lender, deviceId, username)),
  resumeAt: ({ page, lender }, provide) => provide((step, forms) => resumeAt(page, lender, step, forms)),
  failing: ({}, provide) => provide([]),
  expectFailure: ({ failing }, provide) => provide(path => void failing.push(path)),
  faults: [({ context, failing }, provide) => watchForFaults(context, failing, provide), { auto: true }],
})

function rememberVisit(language: string) {
  // Pages of others inside the app have nothing to do with it.
  if (top !== self) return
  localStorage.STORAGE_FIRST_TIME_LOAD_TNC ??= 'TRUE'
  localStorage.STORAGE_LANGUAGE ??= language
  localStorage.ZOLVA_TUTORIAL ??= 'TRUE'
  localStorage.ACCOUNT_SETTING_TUTORIAL ??= 'TRUE'
  localStorage.REPAYMENT_TUTORIAL ??= 'TRUE'
}

/** For what shows or compares dates: the same journeys in Hong Kong and in UTC. */
export function inBothTimeZones(journeys: (timezoneId: string) => void) {
  for (const timezoneId of ['Asia/Hong_Kong', 'UTC']) {
    test.describe(timezoneId, () => {
      test.use({ timezoneId })
      journeys(timezoneId)
    })
  }
}

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/** Of the page's title and what it says beneath, which may name the same. */
export const heading = (page: Page, name: string) => page.getByRole('heading', { name }).first()

/** While one page takes the place of another, no press counts. People are slower than that, journeys may not be. */
export const settle = (page: Page) => expect(page.locator('#held-touches')).toBeHidden()

/** Writes a word as an input method does: letters first, which become Chinese. */
export async function compose(page: Page, steps: string[], word: string) {
  const session = await page.context().newCDPSession(page)
  for (const text of steps) {
    await session.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  }
  await session.send('Input.insertText', { text: word })
}

/** The same button once more: for a second after a press it takes no other. */
export async function pressAgain(target: Locator, next: Locator) {
  let presses = 0
  await expect(async () => {
    // What is slow to come may have taken the button away by now.
    if (!presses || !(await next.isVisible())) {
      await target.click({ timeout: presses ? 1000 : 15_000 })
      presses++
    }
    await expect(next).toBeVisible({ timeout: 1000 })
  }).toPass()
  // The last one may have met the same button of the next page.
  if (presses > 1) await target.page().waitForTimeout(1000)
}

/** From lists that take each other's place. For a second, the next takes no press where the last one was: people read first. */
export async function chooseInTurn(page: Page, ...names: string[]) {
  for (const name of names) {
    const row = page.getByRole('radio', { name, exact: true })
    await expect(row).toBeVisible()
    await expect(async () => {
      if (await row.isVisible()) await row.click({ timeout: 1000 })
      await expect(row).toBeHidden({ timeout: 1000 })
    }).toPass()
  }
}

/** As a finger does that goes on tapping one place, without waiting for the page: a slow one would stretch the gaps. */
export async function tap(page: Page, target: Locator, { times, gap }: { times: number; gap: number }) {
  await target.click({ trial: true })
  const { x, y, width, height } = (await target.boundingBox())!
  const place = { x: x + width / 2, y: y + height / 2, button: 'left', clickCount: 1 } as const
  const finger = await page.context().newCDPSession(page)
  const touches: Promise<unknown>[] = []
  const start = performance.now()
  for (let taps = 1; taps <= times; taps++) {
    for (const type of ['mousePressed', 'mouseReleased'] as const)
      touches.push(finger.send('Input.dispatchMouseEvent', { type, ...place }))
    // A tap that is late doesn't hold up the next.
    await page.waitForTimeout(Math.max(0, start + taps * gap - performance.now()))
  }
  await Promise.all(touches)
}

/** What only the home screen has. Once it can be pressed, neither the splash nor an alert covers it. */
export const home = (page: Page) => page.getByRole('button', { name: /^Zolva ?(account|戶口)$/ })
export const reachHome = (page: Page) => home(page).click({ trial: true })

/**
 * Whenever home comes to the front it asks how the application stands, and until the answer its button takes no press. Who
 * presses before it has asked may be too late on a slow machine.
 */
export async function comeHome(page: Page, leadThere: () => Promise<unknown>) {
  const question = page.waitForRequest(/getCurrentStage$/)
  await leadThere()
  await (await question).response()
}

/** Closes each alert that comes. A first start asks twice for some things: another may take the place of the first. */
export const closeAlerts = (page: Page, ok = 'OK') =>
  page.addLocatorHandler(button(page, ok), alert => alert.click(), { noWaitAfter: true })

/** Opens a screen by name, as a notification does that was tapped. */
export const tapMessage = (page: Page, ovfScreen: string) =>
  page.evaluate(screen => phone.tapMessage({ data: { ovfScreen: screen } }), ovfScreen)

/** Opens any screen, also those that nobody reaches from outside. */
export const openScreen = (page: Page, screen: RouteName) =>
  page.evaluate(screen => phone.takeShortcut({ screen }), screen)

/** Turns to another app for so many minutes. */
export async function leaveFor(page: Page, minutes: number) {
  await page.evaluate(() => phone.leave())
  await page.clock.setSystemTime(await page.evaluate(minutes => Date.now() + minutes * 60_000, minutes))
  await page.evaluate(() => phone.comeBack())
}

/** Puts the time into the journey's hands. When it runs out, only calls to addresses with this text are late. */
export async function holdClock(page: Page, path = '') {
  await page.clock.install()
  // The browser itself counts how long a call takes, by its own clock.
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

const LETTER: { name: string; mimeType: string; buffer: Buffer } = {
  name: 'a.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from('%PDF-1.4'),
}

/** Answers the question where a document is to come from. */
export async function chooseFile(page: Page, source = 'Document', file = LETTER) {
  const chosen = page.waitForEvent('filechooser')
  await button(page, source).click()
  await (await chosen).setFiles(file)
}
