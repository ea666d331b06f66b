/*
 * Checks that loans and applications remain usable when the phone's own storage fails, either
 * because secrets can't be decrypted or because no space is left. The tests damage or fill the
 * storage, then open an offer or send an application and follow it on home. The lender's data has
 * to make up for what the phone can't read or keep.
 */
import { getFormsBefore } from './testing/applicationForms'
import {
  button,
  goHomeAndWaitForStatus,
  expect,
  heading,
  waitForHome,
  openScreenByNotification,
  test,
  type Page,
} from './testing/fixtures'

/** Overwrites these secrets, so that they exist but can't be decrypted. */
const corruptSecrets = (page: Page, ...names: string[]) =>
  page.evaluate(async names => {
    // Opens the database in its existing version. The app must have created it and its store
    // before, so call this only after home has appeared.
    const database = await new Promise<IDBDatabase>(resolve => {
      const request = indexedDB.open('secrets')
      request.onsuccess = () => resolve(request.result)
    })
    const secrets = database.transaction('secrets', 'readwrite').objectStore('secrets')
    // All writes are requested in one go, because the transaction closes itself once it has no
    // pending requests.
    const written = names.map(name => {
      const request = secrets.put({ iv: new Uint8Array(12), bytes: new Uint8Array(32) }, `secret.${name}`)
      return new Promise(resolve => (request.onsuccess = resolve))
    })
    await Promise.all(written)
    database.close()
  }, names)

test("opens an offer and sends an application although the stored secrets can't be decrypted", async ({
  page,
  request,
  start,
  resumeAt,
}) => {
  await request.patch('/test/applications/SWA1', { data: { stage: 'LOAN_OFFER_STAGE' } })
  await start()
  await waitForHome(page)
  // The names get the prefix `secret.`, for example `secret.credentials.default`.
  await corruptSecrets(page, 'LOAN_APPLICATION_DATA', 'credentials.default')
  // The restart makes the app read the damaged secrets instead of values that it still has in
  // memory.
  await page.reload()
  // This fails if an alert covers the home screen.
  await waitForHome(page)
  await page.evaluate(() => phone.openLink('https://www.tallyra.example/loan-offer/SWA1/nonce-SWA1'))
  await expect(heading(page, 'Loan Offer')).toBeVisible()

  await page.reload()
  await waitForHome(page)
  // The forms before `PersonalInfo` include the one of `HKIDInfo` itself, so "Continue" works
  // without typing.
  await resumeAt('HKIDInfo', getFormsBefore('PersonalInfo'))
  await button(page, 'Continue').click()
  await expect(heading(page, 'Personal Information')).toBeVisible()
  await resumeAt('Preview')
  await button(page, 'Confirm and Submit').click()
  await expect(page.getByText('Application received', { exact: true })).toBeVisible()
})

test("shows an application's status while the phone's storage is full, and allows the next one after a rejection", async ({
  page,
  request,
  start,
  resumeAt,
}) => {
  await start({ isStorageFull: true })
  await waitForHome(page)
  await resumeAt('Preview')
  await button(page, 'Confirm and Submit').click()
  await expect(page.getByText('Application received', { exact: true })).toBeVisible()
  // The lender assigns the number during the test, so it has to be read from the screen for the
  // later change.
  const reference = await page.getByText(/^SWA\d+$/).textContent()
  await openScreenByNotification(page, 'HomeScreen')
  await expect(page.getByText('your application is in progress')).toBeVisible()
  await goHomeAndWaitForStatus(page, () => button(page, 'Ok, I got it').click())

  // Home has already loaded the earlier status, so "READ MORE" must lead to the rejection.
  await request.patch(`/test/applications/${reference}`, { data: { stage: 'LOAN_REJECTED_STAGE' } })
  await button(page, 'READ MORE').click()
  await expect(page.getByText('APPLICATION REJECTED')).toBeVisible()
  await button(page, 'OK, I GOT IT').click()
  await button(page, 'APPLY NOW').click()
  await expect(page.getByText('Step 1/3')).toBeVisible()
})
