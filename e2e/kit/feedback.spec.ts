import { expect, test, type Page } from '../testing/journey'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const show = (page: Page, name: string) => sample(page, name).getByRole('button', { name: 'Show' }).click()

/** Time stands still until the test lets it pass. */
async function stopClock(page: Page) {
  await page.clock.install({ time: 0 })
  await page.clock.pauseAt(60_000)
}

test.describe('on the page', () => {
  test.beforeEach(async ({ page }) => {
    await stopClock(page)
    await page.goto('/kit/feedback?lang=en')
  })

  test('toasts are read out, let touches through and go by themselves', async ({ page }) => {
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

  test('the dialog shows its text until it is put away', async ({ page }) => {
    const dialog = page.getByRole('dialog')
    const ways = [() => page.mouse.click(10, 10), () => page.keyboard.press('Escape')]
    for (const putAway of ways) {
      await show(page, 'Dialog')
      await page.clock.runFor(500)
      await expect(dialog).toContainText('do not match')
      await putAway()
      await page.clock.runFor(500)
      await expect(dialog).toHaveCount(0)
    }
  })

  test('a press that has begun before the app waits still counts', async ({ page }) => {
    await sample(page, 'Two toasts').getByRole('button').hover()
    await page.mouse.down()
    await sample(page, 'Loading').getByRole('button').dispatchEvent('click')
    await expect(page.getByRole('progressbar', { name: 'Loading...' })).toBeVisible()
    await page.mouse.up()
    await expect(page.getByRole('status')).toHaveText('Copy FailedCopied')
  })

  test('while the app waits nothing beneath can be used', async ({ page }) => {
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

  test('a flow of several steps holds the overlay over the calls in it', async ({ page }) => {
    const loading = page.getByRole('progressbar')
    await show(page, 'Loading, held by a flow of several steps')
    await page.clock.runFor(1500)
    await expect(loading).toBeVisible()
    await page.clock.runFor(1000)
    await expect(loading).toHaveCount(0)
  })

  test('an alert that comes while the app waits gets the keyboard afterwards', async ({ page }) => {
    await show(page, 'Loading, with an alert at its end')
    await page.clock.runFor(1500)
    await expect(page.getByRole('progressbar')).toBeFocused()
    await page.clock.runFor(1500)
    await expect(page.getByRole('alertdialog')).toBeFocused()
  })
})

test.describe('the start', () => {
  const start = async (page: Page, name: string) => {
    await stopClock(page)
    await page.goto('/kit/feedback')
    await sample(page, name).getByRole('link').click()
    await expect(page.getByRole('button', { name: 'Home' })).toBeAttached()
  }
  const isCovered = (page: Page) =>
    page.evaluate(() => !document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('[role="button"]'))

  /** In steps, so that what is drawn keeps up with the clock. */
  const pass = async (page: Page, time: number) => {
    for (let passed = 0; passed < time; passed += 50) await page.clock.runFor(50)
  }

  /** When the splash still takes every touch, and when it lets them through while it fades. */
  const starts = [
    ['ready at once: it fades out over the launch', 'Start, ready at once', 750, 850, 0],
    ['ready late: the words stay until then', 'Start, ready late', 6250, 6350, 1],
    // The launch takes 3500, one cycle of the bar 2000.
    ['half failed: it ends with the bar', 'Start, half failed', 5450, 5700, 1],
    ['a maintenance holds it, and its end lets the app in', 'Start, maintenance held and released', 6250, 6350, 1],
  ] as const
  for (const [title, name, covered, free, words] of starts) {
    test(title, async ({ page }) => {
      await start(page, name)
      await pass(page, covered)
      expect(await isCovered(page)).toBe(true)
      await expect(page.getByText('忠告：借錢梗要還，咪俾錢中介')).toHaveCount(words)
      await pass(page, free - covered)
      await expect.poll(() => isCovered(page)).toBe(false)
      await expect(page.getByText('忠告')).toHaveCount(0)
    })
  }
})
