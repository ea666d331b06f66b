import { button, expect, heading, reachHome, test, type Page } from './testing/journey'

const next = (page: Page) => button(page, 'Continue')
const card = (page: Page) => page.getByLabel('HKID Card No.').first()

async function fillCard(page: Page) {
  await page.getByLabel('Surname (English)').fill('POON')
  await page.getByLabel('Given Name (English)').fill('YAN YAN')
  await page.getByRole('button', { name: 'Date of Birth' }).click()
  await button(page, 'Confirm').click()
  await card(page).fill('V778899')
  await page.keyboard.type('1')
  await page.getByRole('radio', { name: 'Female' }).click()
}

test('a newcomer tells who they are, and the lender hears of it step by step', async ({
  page,
  start,
  lender,
  resumeAt,
}) => {
  await start()
  await reachHome(page)
  await resumeAt('HKIDInfo')
  await test.step('what is missing is said and sends nothing', async () => {
    await next(page).click()
    await expect(page.getByText('Please enter Surname (English)')).toBeVisible()
    expect(await lender.asked()).not.toContain('api/v2/application/applyIdv')
  })
  await fillCard(page)
  await next(page).click()

  await page.getByRole('radio', { name: 'Married' }).click()
  await page.getByRole('searchbox').fill('atlantis')
  await expect(page.getByText('No matched results')).toBeVisible()
  await page.getByRole('searchbox').fill('japan')
  await page.getByRole('radio', { name: 'Japan' }).click()
  await next(page).click()
  await expect(heading(page, 'Promotions').first()).toBeVisible()
})

test('a customer whom the lender knows is asked for less', async ({ page, start, resumeAt }) => {
  await start()
  await reachHome(page)
  const contactValues = { mobilePhoneNo: '60000001', isAgreeTerms: true }
  await resumeAt('HKIDInfo', { mobileVerificationInfo: contactValues })
  await fillCard(page)
  await card(page).fill('A123456')
  await page.keyboard.type('3')
  await next(page).click()
  await expect(heading(page, 'Promotions').first()).toBeVisible()
  await expect(heading(page, 'Personal Information')).toHaveCount(0)
})
