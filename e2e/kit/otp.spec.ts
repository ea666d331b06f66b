/*
 * Takes the one-time password screen at /kit/otp through wrong, late, expired and repeated
 * passwords. A test opens one of three samples by its number and types into the text field. Tests
 * of the countdown stop the page's clock first and then move it by hand, so that a minute takes no
 * real minute. The server's answer is changed through lender before the press or input that sends
 * the request.
 */
import { button, expect, installPageClock, test, type Page } from '../testing/fixtures'

const field = (page: Page) => page.getByRole('textbox', { name: 'OTP Verification' })
const open = (page: Page, sample: number) => page.goto(`/kit/otp/${sample}?lang=en`)

/** Stops the clock, and opens the screen with a one-time password that was just sent. */
async function openAndStopClock(page: Page, sample: number) {
  await installPageClock(page)
  // A clock can only be paused at a moment that still lies ahead of it, hence the added minute.
  await page.clock.pauseAt(Date.now() + 60_000)
  await open(page, sample)
  await expect(async () => {
    // Timers stand still now, so each try moves them 50 ms until the countdown appears. Steps this
    // small can not jump over the one second in which it reads 60.
    await page.clock.runFor(50)
    await expect(page.getByText('Resend in 60s')).toBeVisible({ timeout: 100 })
  }).toPass()
}

for (const [sample, name] of ['of an application', 'of an account', 'of a flow that reuses the screen'].entries()) {
  test(`a wrong one-time password ${name} shows an error until another is typed`, async ({ page, expectFailure }) => {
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

test('a new one-time password can be requested after the last one has expired, also after a refusal', async ({
  page,
  lender,
  expectFailure,
}) => {
  expectFailure('otp/request')
  await openAndStopClock(page, 0)
  await page.clock.runFor(45_000)
  await expect(page.getByText('Resend in 15s')).toBeVisible()
  await page.evaluate(() => phone.leaveApp())
  // 16 seconds are more than the 15 left, yet the text must stand still while the app is left.
  // After the return, 45 + 16 + 1 = 62 seconds have passed, so the next tick reports the expiry.
  await page.clock.runFor(16_000)
  await expect(page.getByText('Resend in 15s')).toBeVisible()
  await page.evaluate(() => phone.returnToApp())
  await page.clock.runFor(1000)
  await expect(page.getByText('Your One-Time Password has been expired.')).toBeVisible()

  await page.clock.resume()
  // Only the first request is refused. The second press on Resend gets the usual answer.
  await lender.changeAnswer('api/v2/otp/request', { status: 429, body: { code: 429 }, times: 1 })
  await button(page, 'Resend').last().click()
  await page.clock.runFor(1000)
  await expect(page.getByText('Please try after one minute.')).toBeVisible()
  await button(page, 'Confirm').click()
  await page.clock.runFor(1000)
  await button(page, 'Resend').click()
  await expect(page.getByText(/Resend in (60|5\d)s/)).toBeVisible()
})

test('a flow that stays on the screen after a correct one-time password needs a new one', async ({
  page,
  expectFailure,
}) => {
  expectFailure('otp/verify')
  await open(page, 2)
  await expect(page.getByText(/^[A-Z] [A-Z] [A-Z] -/)).toBeVisible()
  await field(page).fill('123456')
  await button(page, 'OK').click()
  await expect(button(page, 'Resend')).toBeVisible()
  await expect(field(page)).toHaveValue('')
  await field(page).fill('123456')
  // The screen has a Resend button too, so the search is limited to the dialog.
  await page
    .getByRole('alertdialog', { name: /^Password expired/ })
    .getByRole('button', { name: 'Resend' })
    .click()
  await expect(page.getByText(/Resend in/)).toBeVisible()
  await field(page).fill('000000')
  await expect(page.getByText('Password invalid')).toBeVisible()
})

test('a one-time password that is sent in its last second is not reported as expired', async ({ page, lender }) => {
  await openAndStopClock(page, 2)
  await page.clock.runFor(58_000)
  await expect(page.getByText('Resend in 2s')).toBeVisible()
  await lender.changeAnswer('api/v2/otp/verify', { delay: 2000, times: 1 })
  // Sent with 2 seconds left. The clock then reaches 58 + 3 = 61 seconds, past the expiry, while
  // the answer is held back for 2000 ms.
  await field(page).fill('123456')
  await page.clock.runFor(3000)
  await expect(button(page, 'Resend')).toBeVisible()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(page.getByText('The code was good')).toBeVisible()
})

test('digits are added at the end, wherever the field is touched', async ({ page }) => {
  await open(page, 0)
  await field(page).pressSequentially('123')
  // Puts the caret at the start. A plain field would end up with 54123.
  await field(page).click({ position: { x: 1, y: 10 } })
  await page.keyboard.type('4')
  await page.keyboard.press('ArrowLeft')
  await page.keyboard.type('5')
  await expect(field(page)).toHaveValue('12345')
})

test('with reduced motion, the picture above the field is complete', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await open(page, 0)
  const picture = page.locator('svg[viewBox="0 0 120 120"]')
  await expect(picture).toBeVisible()
  const torn = await picture.evaluate(svg => {
    const { top } = svg.getBoundingClientRect()
    const places = [...svg.querySelectorAll('path')].map(path => path.getBoundingClientRect())
    // Counts paths cut by the upper edge: with the edge at 100, one from 90 to 130 counts, one
    // from 40 to 90 does not.
    return places.filter(place => place.top < top && place.bottom > top).length
  })
  expect(torn).toBe(0)
})
