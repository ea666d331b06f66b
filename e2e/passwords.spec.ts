/*
 * Covers the ways in which customers recover or change their credentials: a forgotten username or
 * password, a change in the settings, and an expired password. Several tests submit a wrong value
 * first and then correct it in the same form, which shows that a refusal leaves the form usable.
 * The last block builds one test from each row of PASSWORD_FORMS. It hands store actions to the
 * app through `phone`, which puts a verified customer in place without the identity form.
 */
import { fillIdentityForm, submitWithCaptcha, typeOneTimePassword } from './testing/identityForm'
import { button, expect, heading, openScreen, waitForHome, test, type Page } from './testing/fixtures'
import { PASSWORD } from '../gateway/content/people'
import { setRegistrationDetailsSuccess, verifyForgetPasswordSuccess } from '../src/account/zolvaSlice'

const ACTIVE = { hkid: 'A1234563', dob: '1990-03-15', mobile: '60000001' }

async function fillFields(page: Page, values: Record<string, string>) {
  // Exact, because Playwright otherwise ignores case and accepts a part of a label: 'New Password'
  // would also match 'Re-enter new password'.
  for (const [label, value] of Object.entries(values)) await page.getByLabel(label, { exact: true }).fill(value)
}

test("sends a forgotten username to the customer's mobile number", async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openScreen(page, 'Zolva')
  await openScreen(page, 'ForgotUsername')
  await fillIdentityForm(page, { ...ACTIVE, account: ['Zolva Revolving Loan Account No', '10080000002'] })
  await submitWithCaptcha(page)
  await expect(page.getByText('The information you entered is incorrect.')).toBeVisible()
  await button(page, 'OK, I GOT IT').click()

  // Replaces just the account number, from the one ending in 2 to the one ending in 1. The other
  // details stay in the form, but the captcha is needed again.
  await fillFields(page, { 'Zolva Revolving Loan Account No': '10080000001' })
  await submitWithCaptcha(page)
  await expect(page.getByText('Your username will be sent to your mobile no.')).toBeVisible()
  await expect(heading(page, 'FORGET USERNAME')).toBeHidden()
})

test('lets a customer replace a forgotten password, in Chinese', async ({ page, start }) => {
  await start({ language: 'tc', device: 'android-phone' })
  await waitForHome(page)
  await page.evaluate(() => phone.openLink('tallyra://zolva/login/Zolva'))
  await expect(heading(page, '用戶登入')).toBeVisible()
  await openScreen(page, 'ZolvaLanding')
  await openScreen(page, 'ForgotPassword')
  // The account is a pair of label and value, since the label depends on the form and on the
  // language.
  await fillIdentityForm(page, { ...ACTIVE, account: ['用戶名稱', 'active'] })
  await submitWithCaptcha(page)
  await typeOneTimePassword(page)

  await fillFields(page, { 新密碼: 'Harbour.1', 重新輸入新密碼: 'Harbour.1' })
  await button(page, '立即重設').click()
  await expect(page.getByText('已成功重設密碼')).toBeVisible()
  await test.step('closes the screen of the one-time password', async () => {
    await openScreen(page, 'ContactUs')
    // A count of zero also rules out hidden elements, so a screen that was merely covered by
    // Contact Us would fail here. The number belongs to the customer who received the one-time
    // password.
    await expect(page.getByText('6000 0001')).toHaveCount(0)
  })

  await openScreen(page, 'ZolvaLogin')
  // Logging in with the new password proves that it was changed, beyond the message that said so.
  await fillFields(page, { 用戶名稱: 'active', 密碼: 'Harbour.1' })
  await button(page, '登入').click()
  await expect(page.getByText('你已成功登入')).toBeVisible()
})

test('changes the password and keeps it out of the URL', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await openScreen(page, 'ZolvaResetPassword')
  await expect(button(page, 'Continue')).toBeDisabled()
  await fillFields(page, { 'Current Password': 'Wrong.1' })
  await button(page, 'Continue').click()
  await expect(page.getByText('The password you entered is incorrect.')).toBeVisible()
  await button(page, 'Ok, I got it').click()
  // The current password is checked as a step of its own, before the fields for the new one are
  // filled in.
  await fillFields(page, { 'Current Password': PASSWORD })
  await button(page, 'Continue').click()

  await fillFields(page, { 'New Password': PASSWORD, 'Re-enter new password': PASSWORD })
  await button(page, 'Save').click()
  await expect(page.getByText('The New Password must be different')).toBeVisible()
  await button(page, 'Ok, I got it').click()
  await fillFields(page, { 'New Password': 'Harbour.1', 'Re-enter new password': 'Harbour.1' })
  await button(page, 'Save').click()
  await expect(page.getByText('Password has been reset successfully')).toBeVisible()
  await expect(heading(page, 'Account Setting')).toBeVisible()
  // 'Harbour' is the start of the new password entered above, so a URL that carried it would
  // match.
  expect(page.url()).not.toMatch(/Tallyra1|Harbour/)
})

test('requires a new password after the login when the old one has expired', async ({ page, start, logIn, lender }) => {
  await start()
  await waitForHome(page)
  await logIn('expired')
  await expect(heading(page, 'CHANGE PASSWORD')).toBeVisible()
  await test.step("shows an alert when the change can't be postponed", async () => {
    // The failure is in the body's own status, while no HTTP status is set. The app has to read
    // the body to notice it.
    await lender.changeAnswer('api/user/skipPasswordChange', { body: { status: { status: 500 } } })
    await button(page, 'Remind me 90 days later').click()
    await expect(page.getByText('The system is busy, please try again.')).toBeVisible()
    await button(page, 'OK').click()
  })
  await fillFields(page, {
    'Current Password': 'Wrong.1',
    'New Password': 'Harbour.1',
    'Re-enter new password': 'Harbour.1',
  })
  await button(page, 'Confirm').click()
  await expect(page.getByText('The password you entered is incorrect.')).toBeVisible()
  await button(page, 'Ok, I got it').click()
  // Corrects the current password alone; the new one, entered twice before, is still in the form.
  await fillFields(page, { 'Current Password': PASSWORD })
  await button(page, 'Confirm').click()
  await expect(page.getByText('Password has been reset successfully')).toBeVisible()
  await expect(heading(page, 'CHANGE PASSWORD')).toBeHidden()
})

const createDetails = (mobile: string) => ({
  mobile,
  dob: '1990-03-15',
  customerId: '',
  loanAccountNo: '',
  tempJwtToken: 'token',
})
const verifyForRecovery = (mobile: string) =>
  verifyForgetPasswordSuccess({ ...createDetails(mobile), username: mobile, forgotUsername: true, resultStatus: '' })
const verifyForRegistration = (mobile: string) => setRegistrationDetailsSuccess({ ...createDetails(mobile), email: '' })
/**
 * `as const` keeps each row a tuple, so that its elements keep their own types when the loop takes
 * them apart. The first label also serves as the sign that the form has opened.
 */
const PASSWORD_FORMS = [
  [
    'ForgotPasswordReset',
    verifyForRecovery,
    'auth/forgotPasswordReset',
    ['New Password', 'Re-enter new password'],
    'Reset Now',
  ],
  [
    'ZolvaCreateLoginCredentials',
    verifyForRegistration,
    'auth/signUp',
    ['Username', 'Password', 'Re-enter Password'],
    'Continue',
  ],
] as const

for (const [screen, verifyCustomer, path, fields, submitLabel] of PASSWORD_FORMS) {
  // The screen is part of the title because Playwright requires titles to be unique within a file.
  test(`sends the password for the customer who opened the form, although another one was verified since (${screen})`, async ({
    page,
    start,
    lender,
  }) => {
    await start()
    await waitForHome(page)
    await openScreen(page, 'Zolva')
    // The callback runs in the browser and can't reach verifyCustomer, so the action is created
    // here and passed as plain data.
    await page.evaluate(shortcut => phone.takeShortcut(shortcut), { actions: [verifyCustomer('60000002')], screen })
    await expect(page.getByLabel(fields[0], { exact: true })).toBeVisible()
    // Verifies a second customer while the first one's form stays open beneath Contact Us. Back
    // then returns to that form.
    await page.evaluate(
      action => phone.takeShortcut({ actions: [action], screen: 'ContactUs' }),
      verifyCustomer('60000001'),
    )
    await button(page, 'Back').last().click()
    await fillFields(page, Object.fromEntries(fields.map(field => [field, 'Harbour1'])))
    // The request is all that matters here, so the lender may refuse it.
    await lender.changeAnswer(path, { body: { status: { status: 500 } } })
    await button(page, submitLabel).click()
    const sent = async () => (await lender.getCalls()).filter(call => call.path.endsWith(path)).map(({ body }) => body)
    // Expects exactly one call, and compares nothing but its mobile number. The form was opened
    // for 60000002; 60000001 would mean that it took the customer verified last.
    await expect.poll(sent).toMatchObject([{ mobile: '60000002' }])
  })
}
