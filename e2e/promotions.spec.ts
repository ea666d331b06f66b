import { referralCodeOf } from '../gateway/referral'
import { getAvailablePromoCodeSuccess } from '../src/application/idvSlice'
import { validateReferralCodeSuccess } from '../src/core/mgmSlice'
import type { Lender } from './testing/lender'
import { button, expect, heading, reachHome, test, type Page } from './testing/journey'

const field = (page: Page) => page.getByLabel('Promo Code', { exact: true })
const saves = async (lender: Lender) => (await lender.calls()).filter(({ path }) => path.endsWith('applyIdv'))
const saved = (record: object) => [
  { status: 200, parts: [{ value: { loanApplicationRequest: record, stepName: 'Promotions' } }] },
]

test.beforeEach(async ({ page, start }) => {
  await start()
  await reachHome(page)
})

test('checks a promo code and saves it with the application', async ({ page, resumeAt, lender }) => {
  await resumeAt('Promotions')
  await expect(field(page)).toBeFocused()
  await field(page).fill('no such-code')
  await field(page).blur()
  await expect(page.getByText('Promo Code is invalid')).toBeVisible()
  await field(page).fill('WELCOME')
  await expect(page.getByText('Promo Code is invalid')).toBeHidden()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Expenses')).toBeVisible()
  await expect.poll(() => saves(lender)).toMatchObject(saved({ promoCode: 'WELCOME', formStatus: 'incomplete' }))
})

const FRIENDS_CODE = referralCodeOf('A123456-3')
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
    await field(page).fill('WELCOME')
    await button(page, 'Continue').click()
    await button(page, choice).click()
    await expect(heading(page, 'Expenses')).toBeVisible()
    await expect.poll(() => saves(lender)).toMatchObject(saved(codes))
    const [save] = await saves(lender)
    expect(JSON.stringify(save).includes(FRIENDS_CODE)).toBe('mgmCrn' in codes)
  })
}

test("doesn't ask the applicant to choose a code when the referral code was removed", async ({ page, resumeAt }) => {
  await resumeAt('Promotions', { mgmForm: { referralCode: '' } })
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'Promotions' }),
    validateReferralCodeSuccess(true),
  )
  await field(page).fill('WELCOME')
  await button(page, 'Continue').click()
  await expect(heading(page, 'Expenses')).toBeVisible()
})

test('lets the applicant add and remove a promo code from the preview', async ({ page, resumeAt, lender }) => {
  await resumeAt('Preview')
  await page.evaluate(
    action => phone.takeShortcut({ actions: [action], screen: 'Preview' }),
    getAvailablePromoCodeSuccess(true),
  )
  const edit = page.getByRole('button', { name: /Promotions/ })
  await edit.click()
  // The edit button ignores a second press for one second, so the test types slowly.
  await field(page).pressSequentially('NONSENSE', { delay: 100 })
  await field(page).blur()
  await expect(page.getByText('Promo Code is invalid')).toBeVisible()
  await expect(button(page, 'Save')).toBeDisabled()
  await field(page).fill('WELCOME')
  await field(page).blur()
  await button(page, 'Save').click()
  await expect(page.getByText('WELCOME', { exact: true })).toBeVisible()

  await edit.click()
  await expect(field(page)).toHaveValue('WELCOME')
  await field(page).fill('')
  await button(page, 'Save').click()
  await expect(field(page)).toHaveCount(0)
  await expect(page.getByText('HK$500 supermarket vouchers')).toBeHidden()
  expect(await saves(lender)).toEqual([])
})
