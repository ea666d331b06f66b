/*
 * Tests passkeys with a virtual authenticator, which is added to the browser before the app
 * starts. One test creates a passkey after a login by password, logs out and gets in again with
 * the passkey alone, once an altered response has been refused. The other uses an authenticator
 * that fails to verify its user, and expects the setup to be refused after the one-time password.
 */
import type { Route } from '@playwright/test'
import { PASSWORD } from '../gateway/content/people'
import { selectDateOfBirth, typeOneTimePassword } from './testing/identityForm'
import { button, expect, heading, openScreen, waitForHome, test, type Page } from './testing/fixtures'

/** Adds a virtual authenticator to the browser. `isUserVerified` tells whether it recognises the owner of the phone. */
async function addPasskeys(page: Page, isUserVerified = true) {
  // DevTools sessions exist only in Chromium-based browsers, so these tests need one.
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('WebAuthn.enable')
  // The resident key lets the browser find the passkey without a username, as the later login
  // enters none. Presence is simulated, so no prompt waits for a touch. With isUserVerified false,
  // the authenticator still offers verification, but the check fails.
  await devtools.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified,
      automaticPresenceSimulation: true,
    },
  })
}

/** Goes from the screen that offers a passkey to the one-time password, and enters it. */
async function setUpPasskey(page: Page) {
  await button(page, 'Set Up Now').click()
  await page.getByRole('textbox', { name: 'HKID Card No.' }).pressSequentially('A1234563')
  await selectDateOfBirth(page, '1990-03-15')
  await button(page, 'Continue').click()
  await expect(page.getByText('****0001')).toBeVisible()
  await typeOneTimePassword(page)
}

async function logOut(page: Page) {
  await openScreen(page, 'HomeScreen')
  await button(page, 'Menu').click()
  await button(page, 'Logout').click()
  await button(page, 'Yes, I want to Logout').click()
}

/** Changes the signed data of the passkey's response, but not its signature. */
function forgeResponse(route: Route) {
  // The passkey is a JSON string inside the JSON body, so it is parsed separately here and turned
  // into a string again before sending.
  const login = route.request().postDataJSON()
  const answer = JSON.parse(login.passkey)
  // Swaps the last four characters for four others. The length stays the same, but the signature
  // no longer fits the data.
  answer.response.authenticatorData = answer.response.authenticatorData.replace(/.{4}$/, 'AAAB')
  return route.continue({ postData: JSON.stringify({ ...login, passkey: JSON.stringify(answer) }) })
}

test('logs a customer in with a new passkey, without a password', async ({ page, start }) => {
  await addPasskeys(page)
  await start()
  await waitForHome(page)
  await openScreen(page, 'Zolva')
  await page.getByRole('button', { name: /Login now/i }).click()
  await page.getByLabel('Username', { exact: true }).fill('active')
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD)
  await button(page, 'LOGIN').click()
  await setUpPasskey(page)
  await expect(page.getByText('Passkey has been set up successfully')).toBeVisible()
  await page.getByRole('button', { name: /^not now$/i }).click()
  await openScreen(page, 'SecuritySetting')
  await expect(page.getByText('Enabled')).toBeVisible()

  await logOut(page)
  // Registered after the logout, so the login by password has passed untouched. It applies to one
  // request: the first passkey login is altered, and the second goes through as the browser sent
  // it.
  await page.route('**/auth/signIn', forgeResponse, { times: 1 })
  await openScreen(page, 'Zolva')
  await button(page, 'Login Now').click()
  await test.step('refuses a forged response', async () => {
    await expect(page.getByText('The information you entered is incorrect.')).toBeVisible()
    await button(page, 'Ok, I got it').click()
  })
  await button(page, 'Login Now').click()
  await expect(heading(page, 'Available Credit Limit')).toBeVisible()
  await test.step('offers no biometric login, because no password is stored', async () => {
    await openScreen(page, 'SecuritySetting')
    // Waits for an entry that is present, so that the missing one isn't merely late.
    await expect(page.getByText('Reset Password')).toBeVisible()
    await expect(page.getByText('Biometric Login')).toBeHidden()
  })
})

test("sets up no passkey when the phone can't verify its owner", async ({ page, start, logIn }) => {
  await addPasskeys(page, false)
  await start()
  await waitForHome(page)
  await logIn('active')
  await openScreen(page, 'SecuritySetting')
  await page.getByRole('button', { name: 'Passkey Binding' }).click()
  await setUpPasskey(page)
  await expect(page.getByText('Passkey has not been set up successfully')).toBeVisible()
  await expect(heading(page, 'Security Settings')).toBeVisible()
})
