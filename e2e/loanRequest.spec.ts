import { button, expect, heading, waitForHome, test, type Page } from './testing/fixtures'

const AMOUNT = 'How much do you need?'
const MONTHS = 'How long do you want to repay?'
const amountField = (page: Page) => page.getByRole('textbox', { name: AMOUNT })
const amountDial = (page: Page) => page.getByRole('slider', { name: AMOUNT })
const termWheel = (page: Page) => page.getByRole('slider', { name: MONTHS })
const otherTermField = (page: Page) => page.getByRole('textbox', { name: 'Months' })
const pressContinue = (page: Page) => button(page, 'Continue').click()

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
})

test('keeps the amount and the term when the applicant returns to them', async ({ page, resumeAt }) => {
  await resumeAt('LoanRequest')
  await pressContinue(page)
  await expect(page.getByText('Please enter Loan Amount Required')).toBeVisible()
  await expect(amountField(page)).toBeFocused()

  await test.step("doesn't round a typed amount until the dial is turned", async () => {
    await page.keyboard.type('25000')
    await expect(amountDial(page)).toHaveAttribute('aria-valuetext', 'HK$ 20,000')
    await amountDial(page).focus()
    await expect(amountField(page)).toHaveValue('25,000')
    await page.keyboard.press('ArrowRight')
    await expect(amountField(page)).toHaveValue('30,000')
  })

  await test.step('selects a pressed term, and lets the applicant type another one', async () => {
    await page.getByText('24', { exact: true }).click()
    await expect(termWheel(page)).toHaveAttribute('aria-valuetext', '24 Months')
    await page.getByText('Others').click()
    await expect(otherTermField(page)).toBeFocused()
    await page.keyboard.type('061')
    await amountField(page).focus()
    await expect(page.getByText('Maximum Repayment Terms is 60 months')).toBeVisible()
    await otherTermField(page).fill('9')
  })

  await pressContinue(page)
  await expect(heading(page, 'HKID Verification')).toBeVisible()
  await button(page, 'Back').first().click()
  await expect(amountField(page)).toBeFocused()
  await otherTermField(page).focus()
  await expect(amountField(page)).toHaveValue('30,000')
  await expect(otherTermField(page)).toHaveValue('9')
})

test('lets the applicant skip the identity check when neither the lender nor iAM Smart can do it', async ({
  page,
  lender,
  resumeAt,
}) => {
  await lender.changeSettings({ identityChecksAvailable: false })
  await page.evaluate(() => phone.set({ installedApps: [] }))
  await resumeAt('LoanRequest', { loanInformation: { loanAmount: 50_000, repayTenor: '12' } })
  await pressContinue(page)
  await expect(page.getByRole('alertdialog', { name: 'SERVICE UPGRADE' })).toBeVisible()
  await button(page, 'Skip Identity Verification').click()
  await expect(heading(page, 'HKID Information')).toBeVisible()
})

test('lets the applicant change the term of a resumed application', async ({ page, resumeAt }) => {
  await resumeAt('EditLoanRequest', { loanInformation: { loanAmount: '80000', repayTenor: '48', othersTenor: '48' } })
  await expect(amountDial(page)).toHaveAttribute('aria-valuetext', 'HK$ 80,000')
  await expect(termWheel(page)).toHaveAttribute('aria-valuetext', 'Others')
  await expect(otherTermField(page)).toHaveValue('48')
  await otherTermField(page).fill('2')
  await amountField(page).focus()
  await expect(page.getByText('Minimum Repayment Terms is 3 months')).toBeVisible()
  await otherTermField(page).fill('24')
  await button(page, 'Save').click()
  await expect(termWheel(page)).toBeHidden()
})
