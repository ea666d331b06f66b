import { PASSWORD } from '../gateway/content/people'
import { zolvaLogin } from '../src/account/zolvaSlice'
import { button, expect, heading, waitForHome, test } from './testing/fixtures'

test('shows the expired password, the requested screen and the passkey offer one after another after a login', async ({
  page,
  start,
}) => {
  await start()
  await waitForHome(page)
  const login = zolvaLogin({ username: 'expired', password: PASSWORD, nextRoute: 'Notification' })
  await page.evaluate(login => phone.takeShortcut({ actions: [login], screen: 'Zolva' }), login)
  await expect(page.getByText('bound your account with this device successfully')).toBeVisible()
  await expect(heading(page, 'CHANGE PASSWORD')).toBeVisible()
  await button(page, 'Remind me 90 days later').click()
  await expect(heading(page, 'Notification')).toBeVisible()
  await button(page, 'Back').first().click()
  await expect(heading(page, 'Set up secure device access')).toBeVisible()
})

test('logs the customer out without a network', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  await button(page, 'Back to Swiftapply').click()
  await page.evaluate(() => phone.set({ online: false }))
  await button(page, 'OK').click()
  await button(page, 'Menu').click()
  await button(page, 'Logout').click()
  await button(page, 'Yes, I want to Logout').click()
  await button(page, 'Menu').click()
  await expect(button(page, 'Login')).toBeVisible()
  await expect(button(page, 'Logout')).toBeHidden()
})
