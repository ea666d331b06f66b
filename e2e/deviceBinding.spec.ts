import { PASSWORD } from '../gateway/content/people'
import { getFormsBefore } from './testing/applicationForms'
import { selectDateOfBirth, typeOneTimePassword } from './testing/identityForm'
import {
  button,
  expect,
  heading,
  installPageClock,
  openScreen,
  waitForHome,
  openScreenByNotification,
  test,
  type Page,
} from './testing/fixtures'

/** Logs in on a phone that the account isn't bound to, and starts the device binding. */
async function openLoginAndStartBinding(page: Page) {
  await openScreen(page, 'Zolva')
  await page.getByRole('button', { name: /Login now/i }).click()
  await logInAndStartBinding(page)
}

async function logInAndStartBinding(page: Page) {
  await page.getByLabel('Username', { exact: true }).fill('elsewhere')
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD)
  await button(page, 'LOGIN').click()
  await button(page, 'Bind a New Device').click()
}

async function identify(page: Page, dob: string) {
  await page.getByRole('textbox', { name: 'HKID Card No.' }).pressSequentially('S6677888')
  await selectDateOfBirth(page, dob)
  await button(page, 'Continue').click()
}

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
})

test('binds an account to a new phone and logs the customer in', async ({ page }) => {
  await openLoginAndStartBinding(page)
  await identify(page, '1965-10-04')
  await test.step('keeps the form filled in after a wrong date of birth', async () => {
    await expect(page.getByText('The information you entered is incorrect.')).toBeVisible()
    await button(page, 'Ok, I got it').click()
    await page.getByRole('button', { name: /^Date of Birth/ }).click()
    await selectDateOfBirth(page, '1965-10-03')
    await button(page, 'Continue').click()
  })
  await expect(page.getByText('****0011')).toBeVisible()
  await typeOneTimePassword(page)
  await expect(page.getByText('You have logged in and bound your account with this device')).toBeVisible()
  expect(page.url()).not.toContain(PASSWORD)
})

for (const numberTold of ['with its country', 'in part'] as const) {
  test(`binds the account with a second one-time password when the lender returns the number ${numberTold}`, async ({
    page,
    lender,
  }) => {
    await installPageClock(page)
    await lender.changeSettings({ numberTold })
    await openLoginAndStartBinding(page)
    await identify(page, '1965-10-03')
    await expect(page.getByText('****0011')).toBeVisible()
    await page.clock.runFor(61_000)
    await button(page, 'Resend').last().click()
    await expect(button(page, 'Resend')).toHaveCount(0)
    await typeOneTimePassword(page)
    await expect(page.getByText('You have logged in and bound your account with this device')).toBeVisible()
  })
}

test('returns to the login when the customer cancels the device binding', async ({ page }) => {
  await openLoginAndStartBinding(page)
  await button(page, 'Close').click()
  await button(page, 'Close').last().click()
  await identify(page, '1965-10-03')
  await expect(page.getByText('****0011')).toBeVisible()
  await button(page, 'Close').click()
  await button(page, 'QUIT DEVICE BINDING').click()
  await expect(heading(page, 'Account Login')).toBeVisible()
})

test("keeps a notification's screen in front when the one-time password is sent late", async ({ page, lender }) => {
  await openLoginAndStartBinding(page)
  await lender.changeAnswer('api/v2/otp/request', { delay: 3000 })
  await identify(page, '1965-10-03')
  await openScreenByNotification(page, 'Notification')
  await expect(page.getByText('****0011')).toBeAttached()
  await expect(heading(page, 'Notifications')).toBeVisible()
  await button(page, 'Back').last().click()
  await expect(page.getByText('****0011')).toBeVisible()
})

test('returns to the login when the last request of the device binding fails', async ({ page, lender }) => {
  await openLoginAndStartBinding(page)
  await lender.changeAnswer('api/v2/otp/request', { delay: 2000 })
  await identify(page, '1965-10-03')
  await test.step('keeps a network alert open while the next screen replaces the form below it', async () => {
    await page.evaluate(() => phone.set({ online: false }))
    const notice = page.getByRole('alertdialog').filter({ hasText: 'No network available' })
    await expect(notice).toBeVisible()
    await page.evaluate(() => phone.set({ online: true }))
    await expect(page.getByText('****0011')).toBeAttached()
    await notice.getByRole('button', { name: 'OK' }).click()
  })
  await expect(page.getByText('****0011')).toBeVisible()
  await lender.changeAnswer('auth/unbind', { status: 500 })
  await typeOneTimePassword(page)
  await button(page, 'Confirm').click()
  await expect(heading(page, 'Account Login')).toBeVisible()
  await expect(page.getByText('****0011')).toBeHidden()
  await expect(page.getByRole('alertdialog')).toBeHidden()
})

test("accepts an applicant's one-time password although a device binding requested another one since", async ({
  page,
  resumeAt,
  lender,
}) => {
  await page.clock.install()
  const contact = { ...getFormsBefore('OtpPage').mobileVerificationInfo, emailAddress: '' }
  await resumeAt('MobileVerificationInfo', { mobileVerificationInfo: contact })
  const otpResponse = page.waitForResponse(/otp\/request$/)
  await button(page, 'Continue').click()
  const ownOtp = await (await otpResponse).json()
  const sentAt = await page.evaluate(() => Date.now())
  const ownNumber = page.getByText(/6123 4567$/)
  await expect(ownNumber).toBeVisible()
  await page.evaluate(() => phone.openLink('tallyra://zolva/detail'))
  await logInAndStartBinding(page)
  await identify(page, '1965-10-03')
  await expect(page.getByText('****0011')).toBeVisible()
  await button(page, 'Close').last().click()
  await button(page, 'QUIT DEVICE BINDING').click()
  await expect(heading(page, 'Account Login')).toBeVisible()
  await button(page, 'Close').last().click()
  await button(page, 'Menu').last().click()
  await button(page, 'Contact Us').click()
  await expect(heading(page, 'Contact Us')).toBeVisible()
  // On a slow machine, these steps may take longer than a one-time password is valid, in the app and at the lender.
  await page.clock.setSystemTime(sentAt)
  await lender.changeAnswer('api/v2/otp/verify', { body: { token: 'good' } })
  await button(page, 'Back').last().click()
  await expect(ownNumber).toBeVisible()
  await typeOneTimePassword(page)
  await expect(heading(page, 'Loan Information')).toBeVisible()
  const verification = (await lender.getCalls()).findLast(({ path }) => path.endsWith('otp/verify'))
  expect(verification?.body).toMatchObject(ownOtp)
})
