/*
 * Operates the sliders of a loan request and checks the instalment it displays, and where the
 * money is drawn on a large tablet. For the instalment, the test answers the rate requests itself
 * and records their amounts, so that each display can be matched to a request.
 */
import { expect, test } from '../testing/fixtures'

test('the instalment is only shown if the interest rate for the selected loan is known', async ({
  page,
  expectFailure,
}) => {
  expectFailure('getInterestRate')
  const requested: number[] = []
  await page.route('**/getInterestRate', async route => {
    const { loanAmount } = route.request().postDataJSON()
    // Recorded before the answer is chosen, so a request that fails counts too.
    requested.push(loanAmount)
    if (loanAmount === 40_000) return route.fulfill({ status: 500 })
    // 40,000 fails outright and 30,000 succeeds without a rate. For other amounts the rate is 0,
    // which is a known rate and must not be treated as none.
    await route.fulfill({ json: { status: { status: 200 }, data: loanAmount === 30_000 ? null : 0 } })
  })
  await page.goto('/kit/shared?lang=en')
  await page.getByRole('region', { name: 'Loan request for an offer' }).getByRole('link').click()

  const dial = page.getByRole('slider', { name: 'How much do you need?' })
  const unknown = page.getByText('N/A')
  await dial.press('PageUp')
  // Without interest the instalment is the amount divided by the months: 20,000 / 12 is 1,667 when
  // rounded, and 50,000 / 12 is 4,167.
  await expect(page.getByText('HK$ 1,667')).toBeVisible()
  for (const amount of [30_000, 40_000]) {
    await dial.press('ArrowRight')
    // The request has to be awaited first, because the text for an unknown rate may still be there
    // from the amount before.
    await expect.poll(() => requested.at(-1)).toBe(amount)
    await expect(unknown).toBeVisible()
  }
  await dial.press('ArrowRight')
  await expect(page.getByText('HK$ 4,167')).toBeVisible()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)

  await test.step('without a number of months no rate is requested', async () => {
    const before = requested.length
    await page.getByRole('slider', { name: 'How long do you want to repay?' }).press('End')
    await expect(unknown).toHaveCount(2)
    await page.getByRole('textbox', { name: 'Months' }).fill('10')
    await expect(page.getByText('HK$ 5,000')).toBeVisible()
    // Only the 10 months caused a request. With them, 50,000 / 10 gives the 5,000 above.
    expect(requested.length).toBe(before + 1)
  })
})

test('on the largest tablets the money stays beneath the arc', async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 1366 })
  await page.goto('/kit/shared?lang=en&device=ios-tablet')
  await page.getByRole('region', { name: 'Loan request for an offer' }).getByRole('link').click()
  const dial = page.getByRole('slider', { name: 'How much do you need?' })
  const halfOfBreadth = 24
  // Repeats the key press and takes both measurements anew, since the drawing may still be moving.
  // The money may reach at most 24 pixels past the middle of the dial: with a dial at 500 that is
  // 40 wide, its right edge must stay below 544.
  await expect(async () => {
    await dial.press('End')
    const coin = (await dial.boundingBox())!
    const money = (await page.getByTestId('moneyBag').locator('svg > g').boundingBox())!
    expect(money.x + money.width).toBeLessThan(coin.x + coin.width / 2 + halfOfBreadth)
  }).toPass()
})
