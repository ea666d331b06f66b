import { zolvaLogout } from '../src/account/zolvaSlice'
import {
  button,
  expect,
  heading,
  inBothTimeZones,
  openScreen,
  waitForHome,
  test,
  type Locator,
  type Page,
} from './testing/fixtures'

const messageButton = (page: Page, title: string) => page.getByRole('button', { name: title })
const unreadMarks = (page: Page) => page.getByRole('img', { name: 'Unread' })
const pressBack = (page: Page) => button(page, 'Back').first().click()

inBothTimeZones(() => {
  test('marks a reminder as read, and opens its account by the link', async ({ page, start, logIn }) => {
    await start()
    await waitForHome(page)
    await logIn('twoloans')
    await expect(page.getByRole('button', { name: /10080000007/ })).toBeVisible()
    await button(page, 'Notifications').click()
    await expect(messageButton(page, 'Your next repayment is coming up 20 mins ago')).toBeVisible()
    await expect(unreadMarks(page)).toHaveCount(6)
    await messageButton(page, 'Your next repayment').click()
    await expect(page.getByText('Account 10080000017')).toBeVisible()
    await page.getByRole('link', { name: 'account details' }).click()
    await expect(page.getByRole('button', { name: /10080000017/ })).toBeVisible()
    await expect(page.getByText('HK$ 3,000')).toBeVisible()

    await pressBack(page)
    await expect(page.getByText('Account 10080000017')).toBeVisible()
    await pressBack(page)
    await expect(unreadMarks(page)).toHaveCount(5)
  })
})

for (const [device, follow] of [
  ['mouse', (link: Locator) => link.click()],
  ['keyboard', (link: Locator) => link.press('Enter')],
] as const)
  test(`opens the login when a visitor follows the link of a message by ${device}`, async ({ page, start }) => {
    await start()
    await waitForHome(page)
    await button(page, 'Notifications').click()
    await messageButton(page, 'Never miss a due date').click()
    await expect(heading(page, 'Never miss a due date')).toBeVisible()
    await expect(page.locator('img[src^="data:image"]')).toBeVisible()
    await follow(page.getByRole('link', { name: /zolva\/due$/ }))
    await expect(page.getByLabel('Password').first()).toBeVisible()
  })

test("shows an alert for a message that can't be loaded, then the right text of the next one", async ({
  page,
  start,
  expectFailure,
}) => {
  expectFailure('notifications')
  await start()
  await waitForHome(page)
  await openScreen(page, 'Notification')
  await messageButton(page, 'Typhoon').click()
  await button(page, 'OK').click()
  // The message's screen has closed by itself.
  await messageButton(page, 'We never ask for your password').click()
  await expect(page.getByText('Beware of scams')).toBeVisible()
})

test('shows the messages for visitors when the customer is logged out in the inbox', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('twoloans')
  await openScreen(page, 'HomeScreen')
  await button(page, 'Notifications').click()
  await expect(messageButton(page, 'Your next repayment')).toBeVisible()
  const logout = { actions: [zolvaLogout({ routeToLogin: false })], screen: 'Notification' }
  await page.evaluate(shortcut => phone.takeShortcut(shortcut), logout)
  await expect(messageButton(page, 'Your next repayment')).toBeHidden()
  await expect(messageButton(page, 'Typhoon')).toBeVisible()
})

test("shows an alert when the inbox can't be loaded, and lets the user try again", async ({ page, start, lender }) => {
  await lender.changeAnswer('api/common/notifications', { times: 1, status: 503 })
  await start()
  await waitForHome(page)
  await openScreen(page, 'Notification')
  await button(page, 'OK').click()
  await expect(page.getByText('No Inbox Message')).toBeHidden()
  await button(page, 'Please try again').click()
  await expect(messageButton(page, 'Typhoon')).toBeVisible()
})
