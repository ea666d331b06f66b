/*
 * Registers a customer who already has a loan, logs out, resets the password and logs in with the
 * new one, all in one run of the app. Registration and reset share the steps for identity, captcha
 * and one-time password. The second half needs the username created in the first, and the final
 * login shows that the lender took the new password.
 */
import { fill, getTouchableLabels, press, selectOnWheel } from '@/platform/testing/touchInput'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import { postMessageFromPage } from '@/platform/testing/webViews'
import { STORAGES } from '@/core/tables/storageKeys'
import { storage } from '@/platform/storage'
import { ONE_TIME_PASSWORD } from '../../../gateway/content/people'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

afterAll(stopApp)

/**
 * Used by both forms, whose fields have the same labels.
 */
async function fillIdentity() {
  await fill('HKID Card No.', 'T889900')
  await fill('Check character, in brackets', '7')
  await selectOnWheel('Year', '1993')
  await selectOnWheel('Month', 'February')
  await selectOnWheel('Day', '24')
  // The button that closes the date wheels may have either name, so both are accepted.
  await press(/^(Confirm|Continue)$/)
  await fill('Mobile No.', '60000012')
}

/** Sends the form. The captcha runs in a web page of its own, which tells the app that the user has passed. */
async function submitWithCaptcha() {
  await press('Continue')
  // The message must follow the press on Continue, and the one-time password can be entered only
  // after it.
  postMessageFromPage(JSON.stringify({ tallyraCaptcha: 'passed' }))
  await fill('OTP Verification', ONE_TIME_PASSWORD)
}

test('a customer with a loan registers, and later resets a forgotten password', async () => {
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  const gateway = await startApp()
  await press('Zolva account')
  await press(/First Registration$/)
  await fill('Loan Account No.', '10080000012')
  await fillIdentity()
  await fill('email', 'sau.lin@hotmail.com')
  await submitWithCaptcha()
  await fill('Username', 'saulin')
  await fill('Password', 'Harbour.1')
  await fill('Re-enter Password', 'Harbour.1')
  await press('Continue')
  await press('Not Now')
  await press(/^SKIP/)
  await press('Not now')
  await waitForScreen('ZolvaHome')
  // The tutorial appears after a delay, so time advances in small steps until its first button is
  // there.
  while (!getTouchableLabels().includes('Next')) await advanceTime(100)
  // The same label is pressed twice because two hints follow each other.
  for (const button of ['Next', 'Ok, I got it', 'Ok, I got it']) await press(button)
  const expectedSignUp = {
    loanAccountNo: '10080000012',
    customerId: 'T889900-7',
    mobile: '60000012',
    username: 'saulin',
  }
  // Exactly one registration may be sent. The number and its check character, typed in separate
  // fields, arrive joined as T889900-7.
  const signUps = gateway.lender.calls.filter(({ path }) => path.endsWith('signUp'))
  expect(signUps.map(({ body }) => body)).toEqual([
    expect.objectContaining({ ...expectedSignUp, email: 'sau.lin@hotmail.com' }),
  ])
  await press('Menu')
  await press('Logout')
  await press('Yes, I want to Logout')
  await waitForScreen('ZolvaLanding')

  await press('Login Now')
  await press('Forgot Password')
  await fill('Username', 'saulin')
  await fillIdentity()
  await submitWithCaptcha()
  await fill('New Password', 'Harbour.2')
  await fill('Re-enter new password', 'Harbour.2')
  await press('Reset Now')
  await press('Login Now')
  // Only the password is typed here, not the username.
  await fill('Password', 'Harbour.2')
  await press('LOGIN')
  await waitForScreen('ZolvaHome')
})
