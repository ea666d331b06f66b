/*
 * Checks the popups on /kit/popups: where the keyboard focus goes, how several alerts follow one
 * another, what they keep from being pressed, and where their buttons and links lead. The page is
 * loaded before each test, and a test reloads it to start again after a button has led to another
 * screen. open presses a button within one named sample, as many samples share the label "Open",
 * while press looks for a name on the whole page. Dialled numbers are read from
 * window.phone.opened.
 */
import { expect, tapRepeatedly, test, type Page } from '../testing/fixtures'

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
const open = (page: Page, name: string, label = 'Open') =>
  sample(page, name).getByRole('button', { name: label, exact: true }).click()
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const getOpenedLinks = (page: Page) => page.evaluate(() => window.phone.opened)

test.beforeEach(async ({ page }) => {
  await page.goto('/kit/popups?lang=en')
})

test('an alert takes the keyboard focus, keeps it inside and returns it', async ({ page }) => {
  const alert = page.getByRole('alertdialog', { name: 'Alert The system is busy, please try again.' })
  const opener = sample(page, 'Alert').getByRole('button')

  await opener.press('Enter')
  await expect(alert).toBeFocused()
  // The alert itself has the focus at first. The third Tab would leave it after OK, but has to
  // come round to Close.
  for (const name of ['Close', 'OK', 'Close']) {
    await page.keyboard.press('Tab')
    await expect(page.getByRole('button', { name, exact: true })).toBeFocused()
  }
  await page.keyboard.press('Escape')
  await expect(alert).toBeHidden()
  await expect(opener).toBeFocused()
})

test('an alert accepts a press as soon as its button is no longer busy', async ({ page }) => {
  const alert = page.getByRole('alertdialog')
  // Not awaited yet, because the observer has to be watching before the alert opens. It clicks
  // inside the page, right after the change that ends the busy state, which a click from the test
  // could not do so soon.
  const pressed = page.evaluate(
    () =>
      new Promise<void>(resolve =>
        new MutationObserver((_changes, observer) => {
          const ok = document.querySelector<HTMLElement>('[role=alertdialog] [data-testid=button__touchable]')
          if (!ok || ok.getAttribute('aria-busy') === 'true') return
          // Stops before the click, as the click may change attributes itself and would then be
          // repeated.
          observer.disconnect()
          ok.click()
          resolve()
        }).observe(document.body, { attributes: true, subtree: true }),
      ),
  )
  await open(page, 'Alert')
  await pressed
  await expect(alert).toBeHidden()
})

for (const opener of ['Open', 'Open from a screen']) {
  test(`a later alert neither replaces an earlier one nor takes its handler: ${opener}`, async ({ page }) => {
    const expired = page.getByRole('alertdialog', { name: 'Expired' })
    const offline = page.getByRole('alertdialog', { name: 'No network' })
    await open(page, 'Several alerts at once', opener)
    await expect(offline).toBeVisible()

    // The second press of a double tap must not reach the alert beneath. An equal alert opened only once.
    await tapRepeatedly(page, offline.getByRole('button', { name: 'OK' }), { times: 2, gap: 100 })
    await expect(offline).toHaveCount(0)
    await expect(expired).toBeVisible()
    // Shows that neither tap reached the handler of the expired alert. The text only has to exist,
    // as the alert still covers the page.
    await expect(page.getByText('Handled: 0')).toBeAttached()

    await expired.getByRole('button', { name: 'OK' }).click()
    await expect(page.getByText('Handled: 1')).toBeVisible()
    await expect(page.getByRole('alertdialog')).toHaveCount(0)
  })
}

test('an alert that must be answered can not be closed with the Escape key', async ({ page }) => {
  await page.clock.install()
  const expired = page.getByRole('alertdialog', { name: 'Session expired' })
  await open(page, 'Timeout that somebody wants to leave by the back button')
  await expect(expired).toBeVisible()
  await page.keyboard.press('Escape')
  // Passes enough time for an alert to close. Checked right after the key, one that was closing
  // could still be visible.
  await page.clock.runFor(1500)
  await expect(expired).toBeVisible()
  await expired.getByRole('button', { name: 'OK' }).click()
  await expect(expired).toBeHidden()
})

test('buttons beneath a popup can not be pressed until the popup is gone', async ({ page }) => {
  const beneath = await sample(page, 'Login conflict').getByRole('button').boundingBox()
  // Presses whatever lies at this place. A locator's click would wait until the button was
  // uncovered, and so could never hit the popup.
  const touch = () => page.mouse.click(beneath!.x + 20, beneath!.y + 20)
  await open(page, 'Alert')
  await expect(page.getByRole('alertdialog')).toBeVisible()
  await touch()
  await press(page, 'OK')
  // The popup is hidden from screen readers at once. It blocks touches until it has slid away.
  await expect(page.locator('[role=alertdialog]')).toHaveCount(0)
  // The same touch that did nothing before now opens the login alert, which also proves that it
  // was aimed at the button.
  await touch()
  await expect(page.getByRole('alertdialog', { name: 'New login alert' })).toBeVisible()
})

test('telephone numbers in an alert can be dialled', async ({ page }) => {
  await open(page, 'Telephone numbers')
  const links = page.getByRole('alertdialog').getByRole('link')
  await expect(links).toHaveText(['1000 0001', '1000 0002', '1000 0003'])
  await links.nth(1).click()
  // The link adds the country code and drops the space: "1000 0002" becomes +85210000002.
  expect(await getOpenedLinks(page)).toEqual(['tel:+85210000002'])
})

test('the alert about a login on another phone leads to the login, or to the hotline and home', async ({ page }) => {
  await open(page, 'Login conflict')
  await page.getByRole('link', { name: '1000 0001' }).press('Enter')
  expect(await getOpenedLinks(page)).toEqual(['tel:+85210000001'])
  await press(page, 'OK, I GOT IT')
  await expect(page.getByRole('heading', { name: 'Zolva > ZolvaLogin' })).toBeVisible()

  // Also empties the list of opened links, so one entry is expected below, not two.
  await page.reload()
  await open(page, 'Login conflict')
  await press(page, 'CALL CS HOTLINE')
  await expect(page.getByRole('heading', { name: 'HomeScreen' })).toBeVisible()
  expect(await getOpenedLinks(page)).toEqual(['tel:+85210000001'])
})

test('both buttons of an expired session leave the account, and an error alert can open a screen', async ({ page }) => {
  // Each row names a sample, the button to press and the heading of the screen it leads to. The
  // first sample appears twice because its two buttons lead to different screens.
  const ways = [
    ['Timeout of the account', 'Return to Home Page', 'Zolva > ZolvaLanding'],
    ['Timeout of the account', 'OK', 'Zolva > ZolvaLogin'],
    ['Error that leads on', 'OK', 'HomeScreen'],
  ] as const
  for (const [name, answer, place] of ways) {
    await open(page, name)
    await press(page, answer)
    await expect(page.getByRole('heading', { name: place })).toBeVisible()
    await page.reload()
  }
})

test('a long message scrolls, its buttons stay', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 })
  await open(page, 'Longer than the screen')
  // A ratio of 1 demands the whole button, not just an edge of it.
  await expect(page.getByRole('button', { name: 'OK' })).toBeInViewport({ ratio: 1 })
  await expect(page.getByRole('button', { name: 'Close' })).toBeInViewport({ ratio: 1 })
  // The mouse wheel scrolls what lies under the pointer, so the pointer goes over the message
  // first. 10,000 pixels are meant to pass the end, where the scrolling stops.
  await page.mouse.move(180, 300)
  await page.mouse.wheel(0, 10_000)
  await expect(page.getByText('60. Warning')).toBeInViewport()
  await press(page, 'OK')

  await open(page, 'Own body, longer than the screen')
  const own = page.getByRole('dialog', { name: 'Own body' })
  await expect(own.getByRole('button', { name: 'Close' })).toBeInViewport({ ratio: 1 })
  // The body repeats its text, so the last copy is taken. The wheel then covers what is left below
  // it.
  await own.getByText("A body that is all the caller's").last().scrollIntoViewIfNeeded()
  await page.mouse.wheel(0, 10_000)
  await expect(own.getByText('It reaches from edge to edge.').last()).toBeInViewport({ ratio: 1 })
})

test('a popup can have content of its own', async ({ page }) => {
  await open(page, 'Own content')
  const own = page.getByRole('alertdialog')
  await expect(own.getByText("A body that is all the caller's")).toBeVisible()
  await expect(own.getByText('Not drawn')).toHaveCount(0)
  // Content of its own leaves the popup's buttons in place, whereas a body of its own, further
  // down, has one button only.
  await expect(own.getByRole('button')).toHaveCount(2)
  await press(page, 'Good')

  await open(page, 'Own body')
  await expect(page.getByRole('dialog', { name: 'Own body' }).getByRole('button')).toHaveCount(1)
})
