import { deriveReferralCode } from '../gateway/referral'
import { getAvailablePromoCodeSuccess } from '../src/application/idvSlice'
import { validateReferralCodeSuccess } from '../src/core/mgmSlice'
import type { Lender } from './testing/lender'
import { button, expect, heading, waitForHome, test, type Page } from './testing/fixtures'

const promoCodeField = (page: Page) => page.getByLabel('Promo Code', { exact: true })
const findSaveRequests = async (lender: Lender) =>
  (await lender.getCalls()).filter(({ path }) => path.endsWith('applyIdv'))
const expectedSave = (record: object) => [
  { status: 200, parts: [{ value: { loanApplicationRequest: record, stepName: 'Promotions' } }] },
]

test.beforeEach(async ({ page, start }) => {
  await start()
  await waitForHome(page)
})

test('checks a promo code and saves it with the application', async ({ page, resumeAt, lender }) => {
  await resumeAt('Promotions')
  await expect(promoCodeField(page)).toBeFocused()
  await promoCodeField(page).fill('no such-code')
  await promoCodeField(page).blur()
  await expect(page.getByText('Promo Code is invalid')).toBeVisible()
  await promoCodeField(page).fill('WELCOME')
  await expect(page.getByText('Promo Code is invalid')).toBeHidden()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Expenses')).toBeVisible()
  await expect
    .poll(() => findSaveRequests(lender))
    .toMatchObject(expectedSave({ promoCode: 'WELCOME', formStatus: 'incomplete' }))
})

test('Tab leads to the next button while the promo code is checked', async ({ page, resumeAt }) => {
  await resumeAt('Promotions')
  await expect(promoCodeField(page)).toBeFocused()
  await promoCodeField(page).fill('WRONG')
  await page.keyboard.press('Tab')
  await expect(page.getByText('Promo Code is invalid')).toBeVisible()
  await expect(button(page, "I don't have one, skip it")).toBeFocused()
})

const FRIENDS_CODE = deriveReferralCode('A123456-3')
for (const [choice, codes] of [
  ['KEEP “MEMBERS GET MEMBERS” OFFER', { promoCode: '', mgmCrn: FRIENDS_CODE }],
  ['Keep “Promo Code” offer', { promoCode: 'WELCOME' }],
] as const) {
  test(`saves only one of a referral code and a promo code: ${choice}`, async ({ page, resumeAt, lender }) => {
    await resumeAt('Promotions', { mgmForm: { referralCode: FRIENDS_CODE } })
    await page.evaluate(
      action => phone.takeShortcut({ actions: [action], screen: 'Promotions' }),
      validateReferralCodeSuccess(true),
    )
    await promoCodeField(page).fill('WELCOME')
    await button(page, 'Continue').click()
    await button(page, choice).click()
    await expect(heading(page, 'Expenses')).toBeVisible()
    await expect.poll(() => findSaveRequests(lender)).toMatchObject(expectedSave(codes))
    const [save] = await findSaveRequests(lender)
    expect(JSON.stringify(save).includes(FRIENDS_CODE)).toBe('mgmCrn' in codes)
  })
}

test("doesn't ask the applicant to choose a code when the referral code was removed", async ({ page, resumeAt }) => {
  await resumeAt('Promotions', { mgmForm: { referralCode: '' } })
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'Promotions' }),
    validateReferralCodeSuccess(true),
  )
  await promoCodeField(page).fill('WELCOME')
  await button(page, 'Continue').click()
  await expect(heading(page, 'Expenses')).toBeVisible()
})

test('lets the applicant add and remove a promo code from the preview', async ({ page, resumeAt, lender }) => {
  await resumeAt('Preview')
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'Preview' }),
    getAvailablePromoCodeSuccess(true),
  )
  const editButton = page.getByRole('button', { name: /Promotions/ })
  await editButton.click()
  // The edit button ignores a second press for one second, so the test types slowly.
  await promoCodeField(page).pressSequentially('NONSENSE', { delay: 100 })
  await promoCodeField(page).blur()
  await expect(page.getByText('Promo Code is invalid')).toBeVisible()
  await expect(button(page, 'Save')).toBeDisabled()
  await promoCodeField(page).fill('WELCOME')
  await promoCodeField(page).blur()
  await button(page, 'Save').click()
  await expect(page.getByText('WELCOME', { exact: true })).toBeVisible()

  await editButton.click()
  await expect(promoCodeField(page)).toHaveValue('WELCOME')
  await promoCodeField(page).fill('')
  await button(page, 'Save').click()
  await expect(promoCodeField(page)).toHaveCount(0)
  await expect(page.getByText('HK$500 supermarket vouchers')).toBeHidden()
  expect(await findSaveRequests(lender)).toEqual([])
})
