import { expect, test, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const show = (page: Page, name: string) => sample(page, name).getByRole('button', { name: 'Show' }).click()

/** Stops the clock. Time then only passes by `page.clock`. */
async function stopClock(page: Page) {
  await page.clock.install({ time: 0 })
  await page.clock.pauseAt(60_000)
}

test.describe('toasts, dialogs and the loading overlay', () => {
  test.beforeEach(async ({ page }) => {
    await stopClock(page)
    await page.goto('/kit/feedback?lang=en')
  })

  test('toasts are announced, let touches through and disappear by themselves', async ({ page }) => {
    const toasts = page.getByRole('status')
    await show(page, 'Two toasts')
    await expect(toasts).toHaveText('Copy FailedCopied')
    await page.clock.runFor(3500)
    await expect(toasts).toHaveText('Copy Failed')

    const place = (await toasts.getByText('Copy Failed').boundingBox())!
    const touched = await page.evaluate(
      ([x, y]) => document.elementFromPoint(x!, y!)?.closest('[role="status"]'),
      [place.x + 5, place.y + 5],
    )
    expect(touched).toBeNull()

    await show(page, 'Toast in place of others')
    await expect(toasts).toHaveText('Address Copied')
    await page.clock.runFor(3500)
    await expect(toasts).toBeEmpty()
  })

  test('a dialog stays until it is closed', async ({ page }) => {
    const dialog = page.getByRole('dialog')
    const closings = [() => page.mouse.click(10, 10), () => page.keyboard.press('Escape')]
    for (const close of closings) {
      await show(page, 'Dialog')
      await page.clock.runFor(500)
      await expect(dialog).toContainText('do not match')
      await close()
      await page.clock.runFor(500)
      await expect(dialog).toHaveCount(0)
    }
  })

  test('a press that began before the loading overlay appeared still counts', async ({ page }) => {
    await sample(page, 'Two toasts').getByRole('button').hover()
    await page.mouse.down()
    await sample(page, 'Loading').getByRole('button').dispatchEvent('click')
    await expect(page.getByRole('progressbar', { name: 'Loading...' })).toBeVisible()
    await page.mouse.up()
    await expect(page.getByRole('status')).toHaveText('Copy FailedCopied')
  })

  test('the loading overlay blocks touches and keeps the focus', async ({ page }) => {
    const loading = page.getByRole('progressbar', { name: 'Loading...' })
    const opener = sample(page, 'Loading').getByRole('button')
    await opener.press('Enter')
    await expect(loading).toBeFocused()
    await page.keyboard.press('Tab')
    await expect(loading).toBeFocused()
    const place = (await opener.boundingBox())!
    expect(
      await page.evaluate(
        ([x, y]) => !!document.elementFromPoint(x!, y!)?.closest('[role="progressbar"]'),
        [place.x + 5, place.y + 5],
      ),
    ).toBe(true)
    await page.clock.runFor(2100)
    await expect(loading).toHaveCount(0)
    await expect(opener).toBeFocused()
  })

  test('the loading overlay stays during all steps of a flow', async ({ page }) => {
    const loading = page.getByRole('progressbar')
    await show(page, 'Loading, held by a flow of several steps')
    await page.clock.runFor(1500)
    await expect(loading).toBeVisible()
    await page.clock.runFor(1000)
    await expect(loading).toHaveCount(0)
  })

  test('an alert that opens beneath the loading overlay gets the focus afterwards', async ({ page }) => {
    await show(page, 'Loading, with an alert at its end')
    await page.clock.runFor(1500)
    await expect(page.getByRole('progressbar')).toBeFocused()
    await page.clock.runFor(1500)
    await expect(page.getByRole('alertdialog')).toBeFocused()
  })
})

test.describe('the splash', () => {
  const start = async (page: Page, name: string) => {
    await stopClock(page)
    await page.goto('/kit/feedback')
    await sample(page, name).getByRole('link').click()
    await expect(page.getByRole('button', { name: 'Home' })).toBeAttached()
  }
  const isCovered = (page: Page) =>
    page.evaluate(() => !document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('[role="button"]'))

  /** Lets time pass in small steps, so that rendering keeps up with the clock. */
  const runClockInSteps = async (page: Page, time: number) => {
    for (let passed = 0; passed < time; passed += 50) await page.clock.runFor(50)
  }

  /**
   * For each start: the milliseconds after which the splash still blocks touches, those after which it lets them
   * through while it fades out, and how many legal warnings it shows.
   */
  const STARTS = [
    ['fades out with the launch animation if the app is ready at once', 'Start, ready at once', 750, 850, 0],
    ['shows the warning until the app is ready', 'Start, ready late', 6250, 6350, 1],
    // In milliseconds: the launch animation takes 3500, and a cycle of the progress bar 2000.
    ['ends with a cycle of the progress bar if a part of the start has failed', 'Start, half failed', 5450, 5700, 1],
    ['stays during a maintenance, and opens the app afterwards', 'Start, maintenance held and released', 6250, 6350, 1],
  ] as const
  for (const [title, name, covered, free, warnings] of STARTS) {
    test(title, async ({ page }) => {
      await start(page, name)
      await runClockInSteps(page, covered)
      expect(await isCovered(page)).toBe(true)
      await expect(page.getByText('忠告：借錢梗要還，咪俾錢中介')).toHaveCount(warnings)
      await runClockInSteps(page, free - covered)
      await expect.poll(() => isCovered(page)).toBe(false)
      await expect(page.getByText('忠告')).toHaveCount(0)
    })
  }
})
