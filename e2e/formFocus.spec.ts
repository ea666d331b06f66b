import { button, expect, waitForHome, waitForTransition, test } from './testing/fixtures'

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
})

test('keeps additional digits of a complete mobile number out of the next field', async ({ page, resumeAt }) => {
  await resumeAt('MobileVerificationInfo')
  const mobile = page.getByLabel('Mobile No.')
  const email = page.getByRole('textbox', { name: /E-?mail/i })
  await mobile.click()
  await page.keyboard.type('６１２３4567')
  await expect(email).toBeFocused()
  await page.keyboard.type('ab@c.hk')
  await mobile.click()
  await page.keyboard.press('End')
  await page.keyboard.type('55')
  await expect(mobile).toHaveValue('6123 4567')
  await expect(email).toHaveValue('ab@c.hk')
})

test('focuses the pressed field although the field above it was left empty', async ({ page, resumeAt }) => {
  await resumeAt('Expense')
  const amounts = page.getByRole('textbox')
  await amounts.first().click()
  const fieldBelow = (await amounts.nth(1).boundingBox())!
  // Presses the field's top edge. If the error message appeared before the release, the field would move away from the
  // pointer.
  await page.mouse.move(fieldBelow.x + fieldBelow.width / 2, fieldBelow.y + 2)
  await page.mouse.down()
  await page.waitForTimeout(100)
  expect((await amounts.nth(1).boundingBox())!.y).toBe(fieldBelow.y)
  await page.mouse.up()
  await expect(amounts.nth(1)).toBeFocused()
  await expect(page.getByRole('alert').first()).toBeVisible()
})

test('opens only the sheet that the user pressed, not also the one that opens by itself', async ({
  page,
  resumeAt,
}) => {
  await resumeAt('Residential')
  const district = page.getByTestId('districtAndArea__dropdown')
  await expect(district).toBeVisible()
  await waitForTransition(page)
  await district.dispatchEvent('click')
  await expect(page.getByRole('dialog', { name: /District/ })).toBeVisible()
  await page.waitForTimeout(1500)
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expect(button(page, 'Close').first()).toBeVisible()
})
