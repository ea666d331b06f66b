/*
 * Checks the app's menu in a browser: its sections, keyboard order, entries for visitors, settings
 * and place among alerts. Before each test the app starts, the home screen is awaited and the menu
 * is opened, so a test body begins with the menu on screen. A test that leaves the menu for
 * another screen, or loads the page anew, has to open it again. Tests act as the device through
 * the page's `phone` object, and as the backend through `lender`.
 */
import { PASSWORD } from '../gateway/content/people'
import {
  button,
  expect,
  openScreen,
  waitForHome,
  waitForTransition,
  openScreenByNotification,
  test,
  type Page,
} from './testing/fixtures'

/**
 * The last match matters where a label occurs twice: 'App Info. and Policy' names a row and its
 * arrow, and the last of the two is the arrow that expands the section.
 */
const press = (page: Page, name: string) => button(page, name).last().click()
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openMenu(page)
})

/** Opens the menu: Back on the Contact Us screen leads there. */
async function openMenu(page: Page, back = 'Back', title = 'Contact Us') {
  await openScreenByNotification(page, 'ContactUs')
  // Without this wait, Back could be pressed on the screen that was there before. Both texts are
  // parameters because they follow the app's language.
  await expect(heading(page, title)).toBeVisible()
  await button(page, back).first().click()
}

test('keeps sections expanded while the user returns to the menu, and collapses them after it was closed', async ({
  page,
}) => {
  await press(page, 'Promotions')
  await press(page, 'App Settings')
  await press(page, 'App Info. and Policy')
  await expect(button(page, 'Privacy Policy')).toBeVisible()

  await test.step('opens the documents by the row, and expands them by its arrow', async () => {
    // Takes the first match, the row, where press() would take the arrow. The row leaves the menu
    // for a screen, so 'MGM Program' stays hidden until Back shows the section still expanded.
    await button(page, 'App Info. and Policy').first().click()
    await expect(heading(page, 'App Info. and Policy')).toBeVisible()
    await expect(button(page, 'MGM Program')).toBeHidden()
    await button(page, 'Back').first().click()
    await expect(button(page, 'MGM Program')).toBeVisible()
  })

  await press(page, 'Close')
  await expect(button(page, 'Promotions')).toBeHidden()
  await openMenu(page)
  // Proves that the menu is open. Otherwise the next check would also pass with no menu on screen.
  await expect(button(page, 'Promotions')).toBeVisible()
  await expect(button(page, 'MGM Program')).toBeHidden()
})

test('moves through the menu by keyboard, and closes it with Escape', async ({ page }) => {
  for (const name of ['Login', 'Language', 'Close', 'Loan Confirmation']) {
    await page.keyboard.press('Tab')
    await expect(page.locator(':focus')).toHaveAccessibleName(name)
  }
  await waitForTransition(page)
  await button(page, 'Promotions').press('Enter')
  await expect(button(page, 'Promotions')).toHaveAttribute('aria-expanded', 'true')

  await button(page, 'Language').press('Enter')
  const languages = page.getByRole('radiogroup', { name: 'Language' })
  await expect(languages).toBeVisible()
  // Escape closes one layer at a time: first the languages, with the menu left in place, and then
  // the menu itself.
  await page.keyboard.press('Escape')
  await expect(languages).toBeHidden()
  await expect(button(page, 'Promotions')).toBeVisible()

  await page.keyboard.press('Escape')
  await expect(button(page, 'Promotions')).toBeHidden()
})

test('hides the account entries from visitors, and opens the login for them', async ({ page }) => {
  await expect(button(page, 'Document Submission')).toBeVisible()
  await expect(button(page, 'Logout')).toBeHidden()
  await expect(button(page, 'Security Settings')).toBeHidden()
  await press(page, 'Login')
  await expect(heading(page, 'Account Login')).toBeVisible()
  // The key ends in the username entered below, so the two have to change together.
  await page.evaluate(() => localStorage.setItem('LAST_PROMPTED_WHEN_LOGIN_active', 'TRUE'))
  await page.getByLabel('Username', { exact: true }).fill('active')
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD)
  await press(page, 'LOGIN')
  await expect(heading(page, 'Set up secure device access')).toBeVisible()
  await press(page, 'Close')
})

test('opens screens from the menu when a link has started the app in the account area', async ({ page }) => {
  await page.goto('/?link=tallyra://zolva/login/Zolva')
  await expect(heading(page, 'Account Login')).toBeVisible()
  await openMenu(page)
  await press(page, 'Document Submission')
  await expect(heading(page, 'Document Submission')).toBeVisible()
})

test("opens the phone's settings to switch notifications off, then shows the new state", async ({ page }) => {
  const notifications = page.getByRole('switch', { name: 'Push Notification' })
  await press(page, 'App Settings')
  await expect(notifications).toBeChecked()

  await notifications.click()
  await press(page, 'Cancel')
  await expect(heading(page, 'Disable APP notification')).toBeHidden()
  expect(await page.evaluate(() => phone.opened)).toEqual([])

  await openMenu(page)
  await press(page, 'App Settings')
  await notifications.click()
  await press(page, 'Yes, turn off now')
  expect(await page.evaluate(() => phone.opened)).toEqual(['settings'])
  // Plays a visit to the phone's settings: the permission changes while the app is left, so the
  // switch has to show a change that the app didn't make itself.
  await page.evaluate(() => {
    phone.leaveApp()
    phone.set({ notificationsAllowed: false })
    phone.returnToApp()
  })
  await openMenu(page)
  await press(page, 'App Settings')
  await expect(notifications).not.toBeChecked()
})

test('changes the language at once and for the next start', async ({ page }) => {
  const languageOption = (name: string) => page.getByRole('radio', { name })
  await press(page, 'Language')
  await languageOption('English').click()
  await expect(languageOption('English')).toBeChecked()
  await languageOption('中文').click()
  await expect(button(page, 'Promotions')).toBeHidden()
  await openMenu(page, '返回', '聯絡我們')
  await expect(button(page, '推廣活動')).toBeVisible()

  // A reload discards the page's memory, so the language has to come from something that outlives
  // it.
  await page.reload()
  await waitForHome(page)
  await openMenu(page, '返回', '聯絡我們')
  await expect(button(page, '推廣活動')).toBeVisible()
})

test("shows no terms in another language than the app's, and loads them when the language is chosen again", async ({
  page,
  lender,
}) => {
  const languageOption = (name: string) => page.getByRole('radio', { name })
  await lender.changeAnswer('media/getzh_hkJson', { status: 500 })
  await press(page, 'Language')
  await languageOption('中文').click()
  await press(page, '確認')
  await openScreen(page, 'TnC')
  await expect(button(page, '請再試一次')).toBeVisible()
  // The lender answers normally again, but the app is already in Chinese. Choosing the same
  // language a second time has to load the terms that failed before.
  await lender.resetChanges()
  await openScreen(page, 'HomeScreen')
  await openMenu(page, '返回', '聯絡我們')
  await press(page, '語言')
  await languageOption('中文').click()
  await openScreen(page, 'TnC')
  await expect(page.getByText('網上申請條款')).toBeVisible()
})

test('never covers an alert or a question with the menu', async ({ page, logIn }) => {
  await expect(button(page, 'Promotions')).toBeVisible()
  await page.evaluate(() => phone.set({ online: false }))
  // The press is itself a check: Playwright waits until the button would receive the click, so a
  // menu lying over the alert would make it time out.
  await press(page, 'OK')
  await expect(button(page, 'Promotions')).toBeHidden()
  await page.evaluate(() => phone.set({ online: true }))

  await test.step('in the account area before a login', async () => {
    await openScreen(page, 'Zolva')
    await expect(heading(page, 'Zolva Revolving Loan')).toBeVisible()
    await press(page, 'Menu')
    await press(page, 'App Settings')
    await page.getByRole('switch', { name: 'Push Notification' }).click()
    await press(page, 'Cancel')
  })
  await test.step('on the activation screen', async () => {
    await logIn('inactive')
    await expect(heading(page, 'Account Activation')).toBeVisible()
    await press(page, 'Menu')
    await press(page, 'Logout')
    await press(page, 'Not now')
  })
})
