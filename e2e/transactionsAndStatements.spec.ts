import { button, expect, heading, openScreen, waitForHome, test, type Page } from './testing/fixtures'

async function swipe(page: Page, distance: number) {
  await page.mouse.move(195, 500)
  await page.mouse.down()
  await page.mouse.move(195 + distance, 505, { steps: 8 })
  await page.mouse.up()
}

/** Returns a month as the headings of the lists show it. */
const formatMonth = (daysAgo: number) =>
  new Date(Date.now() - daysAgo * 86_400_000).toLocaleString('en', { month: 'long', year: 'numeric', timeZone: 'UTC' })

test('shows all transactions of a long-time customer, and opens a statement', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('longtime')
  await button(page, 'Transaction Records').click()
  await button(page, 'Ok, I got it').click()
  await expect(page.getByText(formatMonth(0))).toBeVisible()
  await page.getByText('Annual Fee').first().hover()
  await page.mouse.wheel(0, 1_000_000)
  await expect(page.getByText(formatMonth(3998))).toBeInViewport()
  expect(await page.getByText('Repayment').count()).toBeLessThan(100)

  await swipe(page, -60)
  await expect(heading(page, 'Transaction')).toBeVisible()
  await swipe(page, -200)
  await expect(heading(page, 'e-Statement')).toBeVisible()
  const latest = page.getByRole('button', { name: /20\d\d\/\d\d\/20/ }).first()
  await latest.click()
  await expect(button(page, 'Download')).toBeVisible()
  // The title is only for screen readers.
  await expect(heading(page, 'Document')).toBeFocused()
  await button(page, 'Back').click()
  // The document has closed.
  await latest.click({ trial: true })
  await swipe(page, 200)
  await expect(heading(page, 'Transaction')).toBeVisible()
  await expect(button(page, 'Ok, I got it')).toBeHidden()
})

test('shows only the transactions of the selected account, also when they load late', async ({
  page,
  start,
  logIn,
  lender,
}) => {
  await start()
  await waitForHome(page)
  await logIn('twoloans')
  await lender.changeAnswer('api/account/getCurrentTransactionRecord', { held: true })
  await button(page, 'Transaction Records').click()
  await expect(page.getByRole('progressbar').and(page.locator('[aria-modal=true]'))).toBeVisible()
  await lender.resetChanges()
  await button(page, 'Ok, I got it').click()
  await expect(page.getByText('-$21,250')).toBeVisible()

  await lender.changeAnswer('api/account/getCurrentTransactionRecord', { status: 500 })
  await page.getByRole('button', { name: '10080000007' }).click()
  await page.getByText('10080000017').click()
  await button(page, 'OK').click()
  await expect(page.getByText('-$21,250')).toBeHidden()
  await lender.resetChanges()
  await button(page, 'Please try again').click()
  await expect(page.getByText('-$9,000')).toBeVisible()
  await button(page, 'Fund Transfer').click()
  await expect(heading(page, 'Fund Transfer')).toBeVisible()
})

const DOCUMENTS = {
  'a statement': {
    open: (page: Page) => openScreen(page, 'ZolvaStatement'),
    listEntry: /20\d\d\/\d\d\/20/,
    openedContent: (page: Page) => button(page, 'Download'),
  },
  'a reminder': {
    open: (page: Page) => openScreen(page, 'HomeScreen').then(() => button(page, 'Notifications').last().click()),
    listEntry: /Your next repayment/,
    openedContent: (page: Page) => page.getByText('Account 10080000001'),
  },
}
for (const [name, { open, listEntry, openedContent }] of Object.entries(DOCUMENTS)) {
  test(`closes ${name} at the logout, although a link has opened another screen above it`, async ({
    page,
    start,
    logIn,
  }) => {
    await start()
    await waitForHome(page)
    await logIn('active')
    await expect(page.getByRole('button', { name: /10080000001/ })).toBeVisible()
    await open(page)
    await page.getByRole('button', { name: listEntry }).first().click()
    await expect(openedContent(page)).toBeVisible()

    await page.evaluate(() => phone.openLink('https://www.tallyra.example/en/zolva/detail'))
    await expect(page.getByRole('heading', { name: 'Zolva revolving loan' }).last()).toBeVisible()
    await page.waitForTimeout(500)
    await button(page, 'Back').last().click()
    await button(page, 'Menu').last().click()
    await button(page, 'Logout').click()
    await button(page, 'Yes, I want to Logout').click()
    await button(page, 'Menu').last().click()
    await button(page, 'All Loan Services').click()
    await expect(page.locator('iframe')).toBeVisible()
    await page.waitForTimeout(500)
    await button(page, 'Close').last().click()
    await expect(page.locator('iframe')).toHaveCount(0)
    await expect(openedContent(page)).toBeHidden()
  })
}
