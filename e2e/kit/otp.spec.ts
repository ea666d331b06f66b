import { button, expect, holdClock, test, type Page } from '../testing/journey'

const field = (page: Page) => page.getByRole('textbox', { name: 'OTP Verification' })
const open = (page: Page, sample: number) => page.goto(`/kit/otp/${sample}?lang=en`)

for (const [sample, name] of ['of an application', 'of an account', 'that a flow borrows'].entries()) {
  test(`the one-time password ${name} is refused, typed again and sent anew`, async ({ page, expectFailure }) => {
    expectFailure('otp/verify')
    await open(page, sample)
    await expect(page.getByText(/^[A-Z] [A-Z] [A-Z] -/)).toBeVisible()
    await field(page).fill('000000')
    await expect(page.getByText('Password invalid')).toBeVisible()
    await expect(field(page)).toHaveValue('')
    await field(page).fill('1')
    await expect(page.getByText('Password invalid')).toBeHidden()
  })
}

test('an expired code leads to a new one, also when the lender is slow to give it', async ({
  page,
  lender,
  expectFailure,
}) => {
  expectFailure('otp/request')
  await holdClock(page)
  await open(page, 0)
  await expect(page.getByText('Resend in 60s')).toBeVisible()
  await page.clock.runFor(45_000)
  await expect(page.getByText('Resend in 15s')).toBeVisible()
  await page.clock.runFor(16_000)
  await expect(page.getByText('Your One-Time Password has been expired.')).toBeVisible()

  await lender.change('api/v2/otp/request', { status: 429, body: { code: 429 }, times: 1 })
  await button(page, 'Resend').last().click()
  await page.clock.runFor(1000)
  await expect(page.getByText('Please try after one minute.')).toBeVisible()
  await button(page, 'Confirm').click()
  await page.clock.runFor(1000)
  await button(page, 'Resend').click()
  await expect(page.getByText('Resend in 60s')).toBeVisible()
})

test('a flow that stays on the page after a good code asks for another', async ({ page, lender, expectFailure }) => {
  expectFailure('otp/verify')
  await open(page, 2)
  await expect(page.getByText(/^[A-Z] [A-Z] [A-Z] -/)).toBeVisible()
  await field(page).fill('123456')
  await expect.poll(() => lender.asked()).toContain('api/v2/otp/verify')
  const alert = page.getByRole('alertdialog', { name: /^Password expired/ })
  await expect(async () => {
    await field(page).fill('')
    await field(page).fill('123456')
    await expect(alert).toBeVisible({ timeout: 1000 })
  }).toPass()
  await alert.getByRole('button', { name: 'Resend' }).click()
  await field(page).fill('000000')
  await expect(page.getByText('Password invalid')).toBeVisible()
})
