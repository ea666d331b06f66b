import { button, expect, openScreen, waitForHome, test } from './testing/fixtures'

test('asks a customer once to accept the terms, then shares the referral link', async ({
  page,
  start,
  logIn,
  lender,
}) => {
  await start()
  await logIn('active')
  await lender.changeAnswer('api/mgm/getReferralCode', { status: 500 })
  await openScreen(page, 'ZolvaMGMProgram')
  await button(page, 'OK').click()
  // A logged-in customer can request the code again.
  await lender.resetChanges()
  await button(page, 'VIEW MY CODE').click()
  await button(page, 'INVITE NOW').click()
  await button(page, 'I WANT TO SHARE').click()
  await expect(page.getByText('ABOUT MGM')).toBeVisible()
  await page.getByRole('checkbox').click()
  // The button ignores a second press for one second.
  await page.waitForTimeout(1000)
  await button(page, 'I WANT TO SHARE').click()
  const shared = page.getByRole('dialog', { name: 'Share' })
  await expect(shared).toContainText(/\/mgm\/\w+\/\w{8}/)
  await shared.getByRole('button').last().click()
  await button(page, 'INVITE NOW').click()
  await expect(shared).toBeVisible()
  await shared.getByRole('button').last().click()

  await page.getByRole('link', { name: 'TERMS & CONDITIONS' }).click()
  await expect(page.getByRole('checkbox')).toBeHidden()
  await button(page, 'Back').last().click()
})

test('requires a login when a visitor wants a referral code', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openScreen(page, 'MGMProgram')
  await button(page, 'VIEW MY CODE').click()
  await expect(page.getByRole('heading', { name: 'Account Login' })).toBeVisible()
})
