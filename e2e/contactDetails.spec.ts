import { getFormsBefore } from './testing/applicationForms'
import { typeOneTimePassword } from './testing/identityForm'
import {
  button,
  pressWheneverVisible,
  expect,
  heading,
  installPageClock,
  openScreen,
  pressUntilVisible,
  waitForHome,
  test,
  type Page,
} from './testing/fixtures'

const mobileField = (page: Page) => page.getByLabel('Mobile No.')
const continueButton = (page: Page) => button(page, 'Continue')

test('verifies the mobile number of an applicant who has accepted the terms', async ({ page, start, lender }) => {
  await start()
  await waitForHome(page)
  await openScreen(page, 'MobileVerificationInfo')
  await expect(mobileField(page)).toBeFocused()

  await test.step('shows no terms for an invalid number', async () => {
    await page.keyboard.type('21234567')
    await expect(page.getByText('Mobile No. is invalid')).toBeVisible()
    await expect(page.getByRole('checkbox')).toHaveCount(0)
  })
  await mobileField(page).fill('61234567')
  await page.getByLabel('E-mail Address').fill('yan.yan@hotm')
  await button(page, 'hotmail.com').click()
  await expect(page.getByLabel('E-mail Address')).toHaveValue('yan.yan@hotmail.com')

  await test.step('sends nothing without consent', async () => {
    await continueButton(page).click()
    await expect(page.getByRole('checkbox').first()).toHaveAttribute('aria-invalid', 'true')
    expect(await lender.getCalledPaths()).not.toContain('api/v2/otp/request')
  })
  for (const box of await page.getByRole('checkbox').all()) await box.click()
  await lender.changeAnswer('api/v2/otp/request', { status: 429, body: { code: 429 }, times: 1 })
  await pressUntilVisible(continueButton(page), page.getByText('Please try after one minute.'))
  await button(page, 'Confirm').click()
  const code = page.getByRole('textbox', { name: 'OTP Verification' })
  await pressUntilVisible(continueButton(page), code)
  await code.fill('123456')
  await expect(heading(page, 'Loan Information')).toBeVisible()
})

test('verifies a number that the lender returns partly hidden, also with a second one-time password', async ({
  page,
  start,
  request,
  lender,
}) => {
  await installPageClock(page)
  await lender.changeSettings({ numberTold: 'in part' })
  await start()
  await waitForHome(page)
  await openScreen(page, 'MobileVerificationInfo')
  await mobileField(page).fill('61234567')
  await page.getByLabel('E-mail Address').fill('yan.yan@hotmail.com')
  for (const box of await page.getByRole('checkbox').all()) await box.click()
  await continueButton(page).click()
  await expect(page.getByText('+852 ****4567')).toBeVisible()
  await page.clock.runFor(61_000)
  await button(page, 'Resend').last().click()
  await expect(button(page, 'Resend')).toHaveCount(0)
  await typeOneTimePassword(page)
  await expect(heading(page, 'Loan Information')).toBeVisible()

  // The lender stores an application only from a later step on.
  const forms = Object.entries(getFormsBefore('Occupation')).map(([name, values]) => [name, { values }])
  const shortcut = { forms: Object.fromEntries(forms), screen: 'Residential' } as const
  await page.evaluate(shortcut => phone.takeShortcut(shortcut), shortcut)
  await continueButton(page).click()
  const getStoredApplications = async () => (await request.get('/test/unfinished')).json()
  await expect.poll(getStoredApplications).toMatchObject([{ record: { mobile: '61234567' } }])
})

test('changes the marketing preferences when they are confirmed, not when the sheet is closed', async ({
  page,
  start,
}) => {
  await start()
  await waitForHome(page)
  await openScreen(page, 'MobileVerificationInfo')
  await mobileField(page).fill('61234567')
  const openPreferences = () => page.getByRole('link', { name: 'here' }).click()
  const directMailBox = page.getByRole('checkbox', { name: 'Direct Mailing' })

  await openPreferences()
  await directMailBox.click()
  await button(page, 'Close').last().click()
  await openPreferences()
  await expect(directMailBox).not.toBeChecked()
  await directMailBox.click()
  await button(page, 'Confirm').click()
  await expect(mobileField(page)).toHaveValue('6123 4567')
  await openPreferences()
  await expect(directMailBox).toBeChecked()
})

test('needs no one-time password from a logged-in customer', async ({ page, start, logIn }) => {
  await start()
  await waitForHome(page)
  await logIn('active')
  await openScreen(page, 'ZolvaMobileVerificationInfo')
  await expect(page.getByLabel('Name')).toHaveValue('CHAN, MEI LING')
  await page.getByLabel('HKID Card No.').first().fill('A123456')
  await page.keyboard.type('3')
  await mobileField(page).fill('60000001')
  for (const box of await page.getByRole('checkbox').all()) await box.click()
  await continueButton(page).click()
  await expect(heading(page, 'Loan Information')).toBeVisible()
})

test('asks for no consent until its text has loaded', async ({ page, start, lender }) => {
  await lender.changeAnswer('media/getenJson', { status: 500 })
  await start()
  await pressWheneverVisible(page)
  await waitForHome(page)
  const retry = button(page, 'Please try again')
  for (const screen of [
    'MarketingOptOutForm',
    'Preview',
    'ZolvaMobileVerificationInfo',
    'MobileVerificationInfo',
  ] as const) {
    await test.step(screen, async () => {
      await openScreen(page, screen)
      await expect(retry).toBeVisible()
      await expect(page.getByRole('checkbox')).toHaveCount(0)
    })
  }
  const textsRequest = page.waitForRequest(/getenJson$/)
  await retry.click()
  await (await textsRequest).response()
  await expect(retry).toBeVisible()

  await lender.resetChanges()
  // The other screens are still open below, so the last match is the one in front.
  await pressUntilVisible(retry, mobileField(page).last())
  await mobileField(page).last().fill('61234567')
  await expect(page.getByRole('checkbox')).toHaveCount(3)
})
