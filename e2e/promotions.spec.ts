import { button, expect, heading, reachHome, test } from './testing/journey'

test('a promo code is checked, tells what it brings and goes with the application', async ({
  page,
  start,
  resumeAt,
  lender,
}) => {
  await start()
  await reachHome(page)
  await resumeAt('Promotions')
  const field = page.getByLabel('Promo Code', { exact: true })
  await expect(field).toBeFocused()
  await field.fill('no such-code')
  await field.blur()
  await expect(page.getByText('Promo Code is invalid')).toBeVisible()
  await field.fill('WELCOME')
  await expect(page.getByText('Promo Code is invalid')).toBeHidden()
  await button(page, 'Continue').click()
  await expect(heading(page, 'Expenses').first()).toBeVisible()

  const saves = async () => (await lender.calls()).filter(({ path }) => path.endsWith('applyIdv'))
  const request = { loanApplicationRequest: { promoCode: 'WELCOME', formStatus: 'incomplete' }, stepName: 'Promotions' }
  await expect.poll(saves).toMatchObject([{ status: 200, parts: [{ value: request }] }])
})
