import { expect, test, type Page } from '../testing/journey'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const opened = (page: Page) => page.evaluate(() => window.phone.opened)

test.beforeEach(({ page }) => page.goto('/kit/content?lang=en'))

test('a long text opens and closes', async ({ page }) => {
  const gift = sample(page, 'More text')
  await expect(gift.getByText(/^A set of two suitcases .+\.\.\.View More$/)).toBeVisible()
  await expect(gift).not.toContainText('送完即止')

  await gift.getByRole('button', { name: 'View More' }).click()
  await expect(gift).toContainText('送完即止')
  await gift.getByRole('button', { name: 'View Less' }).press('Enter')
  await expect(gift).not.toContainText('送完即止')
  await expect(sample(page, 'More text, short').getByRole('button')).toHaveCount(0)
})

test("links of the lender's texts open what is safe, by finger and by key", async ({ page }) => {
  const links = sample(page, 'HTML links')
  await links.getByRole('link', { name: 'Script link' }).click()
  await links.getByRole('link', { name: 'Web page' }).click()
  await links.getByRole('link', { name: 'Telephone' }).press('Enter')
  expect(await opened(page)).toEqual(['https://orvane.example/terms', 'tel:+85210000001'])
  await expect(page).not.toHaveTitle('run')
})

test('a link to an account opens that account, for whoever is logged in', async ({ page }) => {
  const account = sample(page, 'HTML links').getByRole('link', { name: 'Account 10980000001' })
  const details = page.getByText('Account details: {"loanAccountNo":"10980000001"}')
  // The lender knows nobody of the kit, and would end the session.
  await page.route('**/api/user/info', () => {})
  await account.click()
  await page.getByRole('button', { name: 'Log in' }).click()
  await expect(details).toHaveCount(0)
  await account.click()
  await expect(details).toBeVisible()
  expect(await opened(page)).toEqual([])
})

test("a stranger's HTML runs nothing, loads nothing and covers nothing", async ({ page }) => {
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

test.describe('the captcha gate', () => {
  const gate = (page: Page) => sample(page, 'Captcha gate')
  const widget = (page: Page) => page.frameLocator('iframe')
  /** What the widget would call in its page. */
  const says = async (page: Page, call: (frame: CaptchaPage) => void) =>
    (
      await widget(page)
        .locator('body')
        .evaluateHandle(() => window as unknown as CaptchaPage)
    ).evaluate(call)
  const open = (page: Page) => gate(page).getByRole('button', { name: 'Submit' }).click()

  test('lets the form go once, when its widget is solved', async ({ page }) => {
    await page.clock.install()
    await open(page)
    const box = widget(page).getByRole('checkbox', { name: "I'm not a robot" })
    await expect(box).toBeVisible()
    // Android would let the widget film and listen as soon as the app may.
    expect(await box.evaluate(() => 'mediaDevices' in navigator)).toBe(false)

    // Other pages may talk to ours; one may even know how the gate's page speaks.
    await page.evaluate(() => {
      window.postMessage('token', '*')
      window.postMessage(JSON.stringify({ tallyraCaptcha: 'token' }), '*')
    })
    await page.clock.runFor(2000)
    await expect(gate(page)).toContainText('Submitted: 0')

    // At once: the widget goes soon after.
    await box.evaluate((solve: HTMLElement) => {
      solve.click()
      ;(window as unknown as CaptchaPage).onSolved('again')
    })
    await expect(gate(page)).toContainText('Submitted: 1')
    await expect(page.locator('iframe')).toHaveCount(0)
    await page.clock.runFor(2000)
    await expect(gate(page)).toContainText('Submitted: 1')

    await open(page)
    await widget(page).getByRole('checkbox').check()
    await expect(gate(page)).toContainText('Submitted: 2')
  })

  test('goes without a word when it is closed, has expired or fails', async ({ page }) => {
    const ways = [
      () => widget(page).getByRole('button', { name: 'Close' }).click(),
      () => widget(page).getByRole('button', { name: 'Close' }).press('Escape'),
      () => says(page, frame => frame.onExpired()),
      () => says(page, frame => frame.onError()),
    ]
    for (const close of ways) {
      await open(page)
      await close()
      await expect(page.locator('iframe')).toHaveCount(0)
    }
    await expect(gate(page)).toContainText('Submitted: 0')
  })

  test('says when it can not load, and tries again', async ({ page }) => {
    await open(page)
    await says(page, frame => frame.onMissing())
    const failure = page.getByRole('alert').filter({ hasText: 'The system is busy' })
    await failure.getByRole('button', { name: 'Please try again' }).click()
    await expect(widget(page).getByRole('checkbox')).toBeVisible()
  })

  test('speaks the language of the app', async ({ page }) => {
    await page.goto('/kit/content?lang=tc')
    await open(page)
    await expect(widget(page).getByRole('checkbox', { name: '我不是機械人' })).toBeVisible()
    await expect(widget(page).getByRole('button', { name: '關閉' })).toBeVisible()
  })
})
