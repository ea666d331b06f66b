import { fillIdentityForm, submitWithCaptcha, typeOneTimePassword } from './testing/identityForm'
import { button, expect, heading, openScreen, waitForHome, test, type Page } from './testing/fixtures'

const CUSTOMER = { hkid: 'T8899007', dob: '1993-02-24', mobile: '60000012' }

async function submitRegistration(page: Page, loan = '10080000012') {
  await fillIdentityForm(page, { ...CUSTOMER, account: ['Loan Account No.', loan] })
  await submitWithCaptcha(page)
}

async function createLogin(page: Page, username: string) {
  // Password managers recognise the field by this attribute.
  await expect(page.getByLabel('Username', { exact: true })).toHaveAttribute('autocomplete', 'username')
  const values = { Username: username, Password: 'Harbour.1', 'Re-enter Password': 'Harbour.1' }
  for (const [label, value] of Object.entries(values)) await page.getByLabel(label, { exact: true }).fill(value)
  await button(page, 'Continue').click()
}

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
  await openScreen(page, 'Zolva')
  await openScreen(page, 'ZolvaRegistration')
})

test('registers a customer who has a loan, and logs them in', async ({ page }) => {
  await test.step('shows the errors of empty fields and sends nothing', async () => {
    await button(page, 'Continue').click()
    await expect(page.getByText('Please enter HKID Card No.')).toBeVisible()
    await expect(page.locator('iframe')).toHaveCount(0)
  })
  await submitRegistration(page)
  await expect(page.getByText('6000 0012')).toBeVisible()
  await typeOneTimePassword(page)

  await expect(heading(page, 'CREATE LOGIN CREDENTIALS')).toBeVisible()
  await createLogin(page, 'active1')
  await expect(page.getByText('You have logged in and bound your account with this device')).toBeVisible()
})

test('opens the login when the automatic login after the registration fails', async ({ page, lender }) => {
  await submitRegistration(page)
  await typeOneTimePassword(page)
  await test.step('refuses a username that is taken', async () => {
    await createLogin(page, 'overdue')
    await expect(page.getByText('Username has been registered by other user')).toBeVisible()
    await button(page, 'OK').click()
  })
  await lender.changeAnswer('auth/signIn', { status: 500 })
  await createLogin(page, 'saulin')
  await expect(page.getByText('The system is busy, please try again.')).toBeVisible()
  await button(page, 'OK').click()
  await lender.resetChanges()
  await expect(button(page, 'LOGIN')).toBeVisible()
  await expect(page.getByLabel('Username', { exact: true }).last()).toHaveValue('saulin')
  await page.getByLabel('Password', { exact: true }).last().fill('Harbour.1')
  await button(page, 'LOGIN').click()
  await expect(page.getByText('You have logged in and bound your account with this device')).toBeVisible()
})

test('refuses to register another kind of loan, and shows the loans that can be registered', async ({ page }) => {
  await submitRegistration(page, '10810000061')
  await expect(page.getByText('Registration is available for Zolva Revolving Loan only.')).toBeVisible()
  await button(page, 'Ok, I got it').click()
  await test.step('keeps the form filled in', () =>
    expect(page.getByLabel('Loan Account No.')).toHaveValue('10810000061'))
  await submitWithCaptcha(page)
  await button(page, 'Apply Now').click()
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Choose what fits' })).toBeVisible()
  await button(page, 'Close').click()
  await expect(heading(page, 'Zolva Account Registration')).toBeVisible()
})
