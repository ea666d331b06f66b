import { expect, test, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const getOpenedLinks = (page: Page) => page.evaluate(() => window.phone.opened)

test.beforeEach(({ page }) => page.goto('/kit/content?lang=en'))

test('a long text can be expanded and collapsed', async ({ page }) => {
  const gift = sample(page, 'More text')
  await expect(gift.getByText(/^A set of two suitcases .+\.\.\.View More$/)).toBeVisible()
  await expect(gift).not.toContainText('送完即止')

  await gift.getByRole('button', { name: 'View More' }).click()
  await expect(gift).toContainText('送完即止')
  await gift.getByRole('button', { name: 'View Less' }).press('Enter')
  await expect(gift).not.toContainText('送完即止')
  await expect(sample(page, 'More text, short').getByRole('button')).toHaveCount(0)
})

test("links in the lender's texts only open safe addresses, by touch and by keyboard", async ({ page }) => {
  const links = sample(page, 'HTML links')
  await links.getByRole('link', { name: 'Script link' }).click()
  await links.getByRole('link', { name: 'Web page' }).click()
  await links.getByRole('link', { name: 'Telephone' }).press('Enter')
  expect(await getOpenedLinks(page)).toEqual(['https://orvane.example/terms', 'tel:+85210000001'])
  await expect(page).not.toHaveTitle('run')
})

test('a link to an account opens it once the customer is logged in', async ({ page }) => {
  const account = sample(page, 'HTML links').getByRole('link', { name: 'Account 10980000001' })
  const details = page.getByText('Account details: {"loanAccountNo":"10980000001"}')
  // The gateway doesn't know the customer of this page, and would end the session.
  await page.route('**/api/user/info', () => {})
  await account.click()
  await page.getByRole('button', { name: 'Log in' }).click()
  await expect(details).toHaveCount(0)
  await account.click()
  await expect(details).toBeVisible()
  expect(await getOpenedLinks(page)).toEqual([])
})

test('HTML from an unknown source runs no script, loads nothing and covers nothing', async ({ page }) => {
  const text = sample(page, 'HTML from a stranger')
  await expect(text.getByText('Harmless words')).toBeVisible()
  await text.getByText('Harmless words').click()
  await expect(text.locator('script, iframe, img, svg, [onclick], [onerror]')).toHaveCount(0)
  const [cover, frame] = [await text.getByText('Covers nothing').boundingBox(), await text.boundingBox()]
  expect(cover!.y).toBeGreaterThan(frame!.y)
  expect(cover!.height).toBeLessThan(40)
  await expect(page).not.toHaveTitle('run')
})

type CaptchaPage = { onSolved(token: string): void; onExpired(): void; onError(): void; onMissing(): void }

test.describe('the captcha', () => {
  const captcha = (page: Page) => sample(page, 'Captcha gate')
  const widget = (page: Page) => page.frameLocator('iframe')
  /** Calls a function of the captcha's page, as the widget does. */
  const callInWidget = async (page: Page, call: (frame: CaptchaPage) => void) =>
    (
      await widget(page)
        .locator('body')
        .evaluateHandle(() => window as unknown as CaptchaPage)
    ).evaluate(call)
  const open = (page: Page) => captcha(page).getByRole('button', { name: 'Submit' }).click()

  test('submits the form once when it is solved', async ({ page }) => {
    await page.clock.install()
    await open(page)
    const box = widget(page).getByRole('checkbox', { name: "I'm not a robot" })
    await expect(box).toBeVisible()
    // Otherwise the widget could film and record on Android as soon as the app may.
    expect(await box.evaluate(() => 'mediaDevices' in navigator)).toBe(false)

    // Other pages can send messages to the app's page, even some that look like the captcha's.
    await page.evaluate(() => {
      window.postMessage('token', '*')
      window.postMessage(JSON.stringify({ tallyraCaptcha: 'token' }), '*')
    })
    await page.clock.runFor(2000)
    await expect(captcha(page)).toContainText('Submitted: 0')

    // At once, because the widget disappears soon after.
    await box.evaluate((solve: HTMLElement) => {
      solve.click()
      ;(window as unknown as CaptchaPage).onSolved('again')
    })
    await expect(captcha(page)).toContainText('Submitted: 1')
    await expect(page.locator('iframe')).toHaveCount(0)
    await page.clock.runFor(2000)
    await expect(captcha(page)).toContainText('Submitted: 1')

    await open(page)
    await widget(page).getByRole('checkbox').check()
    await expect(captcha(page)).toContainText('Submitted: 2')
  })

  test('disappears without a message when it is closed, expires or fails', async ({ page }) => {
    const ways = [
      () => widget(page).getByRole('button', { name: 'Close' }).click(),
      () => widget(page).getByRole('button', { name: 'Close' }).press('Escape'),
      () => callInWidget(page, frame => frame.onExpired()),
      () => callInWidget(page, frame => frame.onError()),
    ]
    for (const close of ways) {
      await open(page)
      await close()
      await expect(page.locator('iframe')).toHaveCount(0)
    }
    await expect(captcha(page)).toContainText('Submitted: 0')
  })

  test('shows an error if it can not load, and can be retried', async ({ page }) => {
    await open(page)
    await callInWidget(page, frame => frame.onMissing())
    const failure = page.getByRole('alert').filter({ hasText: 'The system is busy' })
    await failure.getByRole('button', { name: 'Please try again' }).click()
    await expect(widget(page).getByRole('checkbox')).toBeVisible()
  })

  test('uses the language of the app', async ({ page }) => {
    await page.goto('/kit/content?lang=tc')
    await open(page)
    await expect(widget(page).getByRole('checkbox', { name: '我不是機械人' })).toBeVisible()
    await expect(widget(page).getByRole('button', { name: '關閉' })).toBeVisible()
  })
})
