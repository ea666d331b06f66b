import { randomUUID } from 'node:crypto'
import { button, expect, heading, getHomeButton, waitForHome, test, type Page } from './testing/fixtures'

const openLink = (page: Page, link: string) => page.evaluate(url => phone.openLink(url), link)

for (const [link, title, below] of [
  ['tallyra://swa/MGMProgram', 'Members get members', 'Swiftapply'],
  ['https://www.tallyra.example/en/mgm/view-code', 'Account Login', 'Zolva Revolving Loan'],
] as const) {
  test(`opens ${link} when it starts the app, with a way back`, async ({ page, start }) => {
    await start({ startLink: link })
    await expect(heading(page, title)).toBeVisible()
    await page
      .getByRole('button', { name: /^(Back|Close)$/ })
      .first()
      .click()
    await expect(heading(page, below)).toBeVisible()
    // The browser's Back button must not leave the app.
    await page.goBack()
    await waitForHome(page)
  })
}

test('shows home with the loading overlay while a link waits for the lender, then opens the link', async ({
  page,
  request,
  start,
  lender,
}) => {
  const application = randomUUID().slice(0, 8)
  const data = { stage: 'RETAKE_IDV_STAGE', retakeToken: 'token' }
  await request.patch(`/test/applications/${application}`, { data })
  await lender.changeAnswer('api/application/authenticateRetakeIdvRequest', { delay: 10_000 })

  await start({ startLink: `https://www.tallyra.example/retake-idv/${application}/token` })
  await expect(page.getByRole('progressbar', { name: 'Loading...' })).toBeVisible()
  await expect(getHomeButton(page)).toBeVisible()
  await expect(heading(page, 'Terms & Conditions')).toBeHidden()
  await expect(heading(page, 'Terms & Conditions')).toBeVisible()
})

test('opens links while the app runs, and returns to a screen that is already open', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  for (const step of ['first', 'second']) {
    await test.step(step, async () => {
      await openLink(page, 'https://go.tallyra.example/friends')
      await expect(heading(page, 'Members get members')).toBeVisible()
      await openLink(page, 'https://www.tallyra.example/en/pre-approval-loans/12345678901')
      await expect(heading(page, 'Members get members')).toBeHidden()
    })
  }
  // A screen that only informs opens above the form, so Back returns to the form.
  await openLink(page, 'tallyra://swa/MGMProgram')
  await button(page, 'Back').first().click()
  await expect(heading(page, 'Prioritised approval loan')).toBeVisible()
})

test('starts an application by a link, from home as well', async ({ page, start }) => {
  await start({ startLink: 'https://www.tallyra.example/tc/swiftapply1' })
  await expect(page.getByText('Step 1/3')).toBeVisible()
  await button(page, 'Close').click()
  await button(page, 'Yes, I want to quit').click()
  await waitForHome(page)
  await openLink(page, 'https://www.tallyra.example/tc/mgm/x/FRIEND1')
  await expect(page.getByText('Step 1/3')).toBeVisible()
})

test('closes the menu and its language list when a link opens', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await button(page, 'Menu').click()
  await expect(button(page, 'Document Submission')).toBeVisible()
  await button(page, 'Language').click()
  await expect(page.getByRole('radiogroup')).toBeVisible()
  await openLink(page, 'tallyra://swa/MGMProgram')
  await expect(page.getByRole('radiogroup')).toBeHidden()
  await expect(button(page, 'Document Submission')).toBeHidden()
  await expect(heading(page, 'Members get members')).toBeVisible()

  // Here the account area is in the same navigation stack as the linked screen.
  await logIn('active')
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  await button(page, 'Menu').last().click()
  await expect(button(page, 'Document Submission')).toBeVisible()
  await openLink(page, 'tallyra://swa/HomeScreen/')
  await waitForHome(page)
})

test('shows a web page of the lender in the app when the link has no screen of its own', async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openLink(page, `${new URL(page.url()).origin}/website/en/loans`)
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
})
