import { zolvaLogout } from '../src/account/zolvaSlice'
import { button, expect, heading, inBothTimeZones, openScreen, reachHome, test, type Page } from './testing/journey'

const message = (page: Page, title: string) => page.getByRole('button', { name: title })
const unread = (page: Page) => page.getByRole('img', { name: 'Unread' })
const back = (page: Page) => button(page, 'Back').first().click()

inBothTimeZones(() => {
  test('a customer reads a reminder, and its link opens the account that it is about', async ({
    page,
    start,
    logIn,
  }) => {
    await start()
    await reachHome(page)
    await logIn('twoloans')
    await expect(page.getByRole('button', { name: /10080000007/ })).toBeVisible()
    await button(page, 'Notifications').click()
    await expect(message(page, 'Your next repayment is coming up 20 mins ago')).toBeVisible()
    await expect(unread(page)).toHaveCount(6)
    await message(page, 'Your next repayment').click()
    await expect(page.getByText('Account 10080000017')).toBeVisible()
    await page.getByRole('link', { name: 'account details' }).click()
    await expect(page.getByRole('button', { name: /10080000017/ })).toBeVisible()
    await expect(page.getByText('HK$ 3,000')).toBeVisible()

    await back(page)
    await expect(page.getByText('Account 10080000017')).toBeVisible()
    await back(page)
    await expect(unread(page)).toHaveCount(5)
  })
})

test('a message with a picture leads on to what is due, for visitors after a login', async ({ page, start }) => {
  await start()
  await reachHome(page)
  await button(page, 'Notifications').click()
  await message(page, 'Never miss a due date').click()
  await expect(heading(page, 'Never miss a due date')).toBeVisible()
  await expect(page.locator('img[src^="data:image"]')).toBeVisible()
  await page.getByRole('link', { name: /zolva\/due$/ }).click()
  await expect(page.getByLabel('Password').first()).toBeVisible()
})

test('a message that can not be read says so, and the next one shows its own words', async ({
  page,
  start,
  expectFailure,
}) => {
  expectFailure('notifications')
  await start()
  await reachHome(page)
  await openScreen(page, 'Notification')
  await message(page, 'Typhoon').click()
  await button(page, 'OK').click()
  // The message's screen has closed by itself.
  await message(page, 'We never ask for your password').click()
  await expect(page.getByText('Beware of scams')).toBeVisible()
})

test('an inbox that is open when its customer is logged out goes on as a visitor’s', async ({ page, start, logIn }) => {
  await start()
  await reachHome(page)
  await logIn('twoloans')
  await openScreen(page, 'HomeScreen')
  await button(page, 'Notifications').click()
  await expect(message(page, 'Your next repayment')).toBeVisible()
  const logout = { actions: [zolvaLogout({ routeToLogin: false })], screen: 'Notification' }
  await page.evaluate(shortcut => phone.takeShortcut(shortcut), logout)
  await expect(message(page, 'Your next repayment')).toBeHidden()
  await expect(message(page, 'Typhoon')).toBeVisible()
})

test('an inbox that can not be had says so, and is asked for once more', async ({ page, start, lender }) => {
  await lender.change('api/common/notifications', { times: 1, status: 503 })
  await start()
  await reachHome(page)
  await openScreen(page, 'Notification')
  await button(page, 'OK').click()
  await expect(page.getByText('No Inbox Message')).toBeHidden()
  await button(page, 'Please try again').click()
  await expect(message(page, 'Typhoon')).toBeVisible()
})
