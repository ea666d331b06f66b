import { button, expect, heading, installPageClock, openScreen, waitForHome, test } from './testing/fixtures'

test('shows the repayment guide in the settings until the customer confirms it', async ({ page, start, logIn }) => {
  await installPageClock(page)
  await start()
  await waitForHome(page)
  await page.evaluate(() => localStorage.removeItem('ACCOUNT_SETTING_TUTORIAL'))
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  const guide = page.getByRole('dialog', { name: /View the repayment details/ })
  async function openSettings() {
    await openScreen(page, 'ZolvaAccountSettings')
    await expect(heading(page, 'MEI LING CHAN')).toBeVisible()
  }

  await openSettings()
  await page.clock.fastForward(4000)
  await expect(guide).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(guide).toBeHidden()
  await button(page, 'Close').click()

  await openSettings()
  await page.clock.fastForward(4000)
  await button(page, 'OK, I GOT IT').click()
  await expect(guide).toBeHidden()
  await button(page, 'Close').click()

  await openSettings()
  await page.clock.fastForward(4000)
  await button(page, 'Repayment Code').click({ trial: true })
  await expect(guide).toBeHidden()
})

test('logs out from the settings only after a confirmation', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  await openScreen(page, 'ZolvaAccountSettings')
  await button(page, 'Logout').click()
  await button(page, 'Not now').click()
  await button(page, 'Logout').click()
  await button(page, 'Yes, I want to Logout').click()
  await expect(heading(page, 'Zolva Revolving Loan')).toBeVisible()
})

test("closes the settings to the account home when they were opened from the home screen's menu", async ({
  page,
  start,
  logIn,
}) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  const openSettingsFromMenu = async () => {
    await openScreen(page, 'HomeScreen')
    await button(page, 'Menu').click()
    await page.getByRole('button', { name: 'MEI LING' }).click()
    await expect(heading(page, 'MEI LING CHAN')).toBeVisible()
  }
  await openSettingsFromMenu()
  await button(page, 'Close').first().click()
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()

  await openSettingsFromMenu()
  await openScreen(page, 'ZolvaNotificationPreference')
  await button(page, 'Submit').click()
  await page.getByRole('button', { name: /^back to zolva$/i }).click()
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
})
