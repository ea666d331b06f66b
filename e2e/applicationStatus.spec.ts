import type { APIRequestContext } from '@playwright/test'
import type { Application } from '../gateway/content/applications'
import {
  button,
  goHomeAndWaitForStatus,
  expect,
  heading,
  leaveAppFor,
  leaveAppAndReturnOffline,
  test,
  type Page,
} from './testing/fixtures'

/** Stores an application on this phone, in the format of earlier app versions. */
function storeApplication() {
  if (top !== self || localStorage.hasApplied) return
  localStorage.hasApplied = 'TRUE'
  const key = { referenceNumber: 'SWA1', nonce: 'nonce-SWA1', nonceCreateDate: '2024-12-01T09:00:00.000Z' }
  const known = { customerId: 'A123456-3', progress: 60, stage: 'LOAN_PROCESSING_STAGE' }
  localStorage.LOAN_APPLICATION_DATA = JSON.stringify({ ...key, ...known })
}

const confirmButton = (page: Page) => button(page, 'Ok, I got it')
const expectProgress = (page: Page, percent: number) =>
  expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', String(percent))

/**
 * Closes the alert about the application, and waits until home has received the application's status. Home sends no
 * further status request until then.
 */
async function closeStatusAlert(page: Page) {
  await expect(confirmButton(page)).toBeVisible()
  await goHomeAndWaitForStatus(page, () => confirmButton(page).click())
}

/** Opens another screen and returns to home, while the lender moves the application to its next stage. */
async function returnToHomeLater(page: Page, request: APIRequestContext) {
  await button(page, 'Notifications').click()
  await expect(heading(page, 'Notifications')).toBeVisible()
  await request.post('/test/clock', { data: { skip: 61 } })
  await button(page, 'Back').first().click()
}

test.beforeEach(async ({ page, request }) => {
  const stage: Application['stage'] = 'LOAN_PROCESSING_STAGE'
  expect((await request.patch('/test/applications/SWA1', { data: { stage } })).ok()).toBe(true)
  await page.addInitScript(storeApplication)
})

test('shows the progress of an application on home until its offer is ready', async ({ page, start, request }) => {
  await start()
  await expect(heading(page, 'Offer on the way')).toBeVisible()
  await expect(page.getByRole('link', { name: '+852 1000 0003' })).toBeVisible()
  await closeStatusAlert(page)
  await expectProgress(page, 60)
  await test.step('shows the known status again when the applicant presses the button', async () => {
    await button(page, 'READ MORE').click()
    await closeStatusAlert(page)
  })

  await returnToHomeLater(page, request)
  await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
  await goHomeAndWaitForStatus(page, () => button(page, 'Close').last().click())
  await expectProgress(page, 80)
  await button(page, 'CHECK OFFER').click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'CHECK OFFER' }).click()
  await expect(button(page, 'Notifications')).toBeHidden()
})

test('shows on home that the offer is ready when the app returns to the foreground', async ({
  page,
  start,
  request,
  lender,
}) => {
  await start()
  await closeStatusAlert(page)
  await expectProgress(page, 60)
  const countStatusRequests = async () =>
    (await lender.getCalledPaths()).filter(path => path.endsWith('getCurrentStage')).length
  const before = await countStatusRequests()
  await request.post('/test/clock', { data: { skip: 61 } })
  await test.step('requests nothing after a short absence', () => leaveAppFor(page, 0.2))
  await leaveAppFor(page, 60)
  await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
  expect(await countStatusRequests()).toBe(before + 1)
})

test('shows on home that the offer is ready once the phone is online, minutes after the return', async ({
  page,
  start,
  request,
}) => {
  await start()
  await closeStatusAlert(page)
  await expectProgress(page, 60)
  await request.post('/test/clock', { data: { skip: 61 } })
  await leaveAppAndReturnOffline(page, 1)
  await page.evaluate(() => phone.set({ online: true }))
  await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
})

test('shows on home that the offer is ready once the phone is online, if home was opened while it was offline', async ({
  page,
  start,
  request,
}) => {
  await start()
  await closeStatusAlert(page)
  await button(page, 'Notifications').click()
  await expect(heading(page, 'Notifications')).toBeVisible()
  await request.post('/test/clock', { data: { skip: 61 } })
  await page.evaluate(() => phone.set({ online: false }))
  await button(page, 'OK').click()
  await button(page, 'Back').first().click()
  await expectProgress(page, 60)
  await page.evaluate(() => phone.set({ online: true }))
  await expect(heading(page, 'Your Offer is Ready')).toBeVisible()
})

test('starts no second application by a link while one is in progress', async ({ page, start }) => {
  await start({ startLink: 'https://www.tallyra.example/en/swiftapply1' })
  await expect(heading(page, 'Offer on the way')).toBeVisible()
  await confirmButton(page).click()
  await expectProgress(page, 60)
  await expect(button(page, 'READ MORE')).toBeEnabled()
})

test('allows the next application once the loan was paid out', async ({ page, start, request }) => {
  const stage: Application['stage'] = 'LOAN_WAIT_FOR_DB_STAGE'
  await request.patch('/test/applications/SWA1', { data: { stage } })
  await start()
  await expect(heading(page, 'Money on the way')).toBeVisible()
  await closeStatusAlert(page)
  await expectProgress(page, 100)

  await returnToHomeLater(page, request)
  await expect(heading(page, 'Members get members')).toBeVisible()
  await button(page, 'Back').first().click()
  await button(page, 'APPLY NOW').click()
  await expect(page.getByText('Step 1/3')).toBeVisible()
})

test('shows the last known status without a network, and an alert when the applicant wants to read more', async ({
  page,
  start,
}) => {
  await start()
  await confirmButton(page).click()
  await page.context().setOffline(true)
  await page.evaluate(() => phone.set({ online: false }))
  await button(page, 'OK').click()
  await button(page, 'READ MORE').click()
  await expect(page.getByText('No network available, please retry again.')).toBeVisible()
  await button(page, 'OK').click()
  await expect(button(page, 'READ MORE')).toBeEnabled()
})
