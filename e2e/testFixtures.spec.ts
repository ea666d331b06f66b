/*
 * Checks the fixtures that other tests rely on: logging in, resuming at a step and sharing one
 * simulated lender between phones.
 */
import { expect, heading, waitForHome, test } from './testing/fixtures'

for (const [username, home] of [
  ['active', 'Available Credit Limit'],
  ['inactive', 'Account Activation'],
] as const) {
  test(`starts a test in the account area: ${username}`, async ({ page, start, logIn }) => {
    await start()
    await logIn(username)
    await expect(heading(page, home)).toBeVisible()
  })
}

test('starts a test at a step of the application', async ({ page, start, resumeAt }) => {
  await start()
  await resumeAt('Occupation')
  await expect(heading(page, 'Occupation')).toBeVisible()
})

test('connects a second phone to the same simulated lender', async ({ browser, deviceId, lender, start, page }) => {
  await start()
  await waitForHome(page)
  const second = `${deviceId}-2`
  const other = await browser.newContext({ extraHTTPHeaders: { 'X-DEVICE-ID': second } })
  // `join` names the first phone, whose lender is shared, while the second phone keeps its own ID.
  await (await other.newPage()).goto(`/?join=${deviceId}&phone=${encodeURIComponent(`{"deviceId":"${second}"}`)}`)
  // A set keeps the order of insertion, so the phones are listed by their first call.
  const phones = async () => [...new Set((await lender.getCalls()).map(({ phone }) => phone))]
  await expect.poll(phones).toEqual([deviceId, second])
  await other.close()
})
